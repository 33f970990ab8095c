import styled, { css } from 'styled-components';
import {
  getThemeBgColor,
  getThemeBgColorDarkened,
  getThemeTextColor,
} from '../../toolkit/theme/themeGetters';

/*
 * What the dialogs are made of. These are styled components, whose rules come with the dialogs: style sheets would join
 * those that every reader loads.
 */

/** Windows in which a label doesn't fit beside its field. */
export const isNarrow = '@media (width < 600px)';

/** The dialog's surface. The toolkit's controls inside it take the colours of its theme. */
export const BaseConfigWrapper = styled.div`
  --accent: ${getThemeBgColor};
  --accent-strong: ${getThemeBgColorDarkened};
  --on-accent: ${getThemeTextColor};

  box-sizing: border-box;
  width: 550px;
  max-width: 100%;
  padding: 40px 50px 0;
  border-radius: var(--radius-m);
  background: var(--surface);
  box-shadow: var(--shadow-3);
  outline: var(--edge);
  color: var(--ink);

  ${isNarrow} {
    padding: var(--space-5) var(--space-4) 0;
  }
`;

export const BaseConfigTitle = styled.h2`
  margin: 0;
  font-size: var(--text-l);
  font-weight: 600;
  text-align: center;
`;

/** A part of the form; a line divides it from the one before. */
export const BaseConfigSection = styled.section`
  padding-top: 20px;

  &:first-of-type {
    padding-top: var(--space-6);
  }

  & + & {
    margin-top: 20px;
    border-top: 1px solid var(--line);
  }
`;

export const BaseSectionTitle = styled.h3`
  margin: 0 0 var(--space-4);
  font-size: var(--text-m);
  font-weight: 600;
`;

/** The dialog's buttons, which stay in view. */
export const BaseConfigFooter = styled.div`
  position: sticky;
  z-index: 1;
  /* Over the free room around the dialog, too. */
  bottom: -50px;
  display: flex;
  gap: 20px;
  margin: 30px -50px 0;
  padding: var(--space-4) 50px;
  border-top: 1px solid var(--line);
  border-radius: 0 0 var(--radius-m) var(--radius-m);
  background: var(--surface);

  ${isNarrow} {
    bottom: calc(-1 * var(--space-4));
    margin-inline: calc(-1 * var(--space-4));
    padding-inline: var(--space-4);
  }
`;

const primaryLook = css`
  background: var(--accent);
  color: var(--on-accent);
`;

/** One of these buttons; all have the same width. */
export const BaseActionButton = styled.button<{ $primary?: boolean }>`
  flex: 1;
  min-height: 44px;
  padding: var(--space-2) var(--space-4);
  border: 1px solid var(--line);
  border-radius: var(--radius-s);
  background: var(--surface-page);
  color: var(--ink);
  font-size: var(--text-s);
  font-weight: 600;
  cursor: pointer;

  ${({ $primary }) => $primary && primaryLook}

  &:hover {
    opacity: 0.85;
  }

  &:is(:disabled, [aria-disabled='true']) {
    opacity: 0.6;
    cursor: default;
  }
`;
