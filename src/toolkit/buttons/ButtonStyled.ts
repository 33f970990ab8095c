import styled, { css, type DefaultTheme } from 'styled-components';
import { colors } from '../../core/slots/palette';
import { ellipsis } from '../theme/snippets';
import { getThemeBgColor, getThemeInkColor, getThemeTextColor } from '../theme/themeGetters';

/** What a button does for its user, told by its colour. */
export enum ButtonFlavor {
  DEFAULT = 'default',
  POSITIVE = 'positive',
  NEGATIVE = 'negative',
  NEUTRAL = 'neutral',
}

interface ButtonLook {
  $flavor?: ButtonFlavor;
  /** A quiet surface with the flavour's colour as text. */
  $flavorLight?: boolean;
  $hasText?: boolean;
}

/** The palette's green and red are too light for text, so these are the readable shades that hand-built buttons have. */
const fixedAccents: { [Flavor in ButtonFlavor]?: string } = {
  [ButtonFlavor.POSITIVE]: 'var(--success)',
  [ButtonFlavor.NEGATIVE]: 'var(--danger)',
  [ButtonFlavor.NEUTRAL]: 'var(--neutral)',
};

const accent = (props: ButtonLook & { theme: DefaultTheme }) =>
  fixedAccents[props.$flavor ?? ButtonFlavor.DEFAULT] ??
  (props.$flavorLight ? getThemeInkColor(props) : getThemeBgColor(props));

/** The branch's text colour suits the branch's ground only. */
const textOnAccent = (props: ButtonLook & { theme: DefaultTheme }) =>
  fixedAccents[props.$flavor ?? ButtonFlavor.DEFAULT] ? colors.textLight : getThemeTextColor(props);

const light = css`
  background: ${colors.backgroundLevel1};
  color: var(--button-accent);

  &:active,
  &:focus,
  &:hover {
    background: ${colors.backgroundLevel2};
  }
`;

const solid = css<ButtonLook>`
  background: var(--button-accent);
  color: ${textOnAccent};

  &:active,
  &:focus {
    opacity: 0.8;
  }
`;

/** The button element behind `Button`, for modules that restyle it. */
export const ButtonStyled = styled.button<ButtonLook>`
  --button-accent: ${accent};

  display: inline-block;
  box-sizing: border-box;
  width: ${({ $hasText }) => ($hasText ? 'auto' : '40px')};
  max-width: 100%;
  height: 40px;
  margin: 0;
  padding: 0;
  border: 1px solid rgba(0, 0, 0, 0.1);
  border-radius: 3px;
  font-size: 0.875rem;
  font-weight: 600;
  line-height: 38px;
  text-align: center;
  text-decoration: none;
  ${ellipsis}
  vertical-align: middle;
  cursor: pointer;
  transition: opacity var(--motion-fast) var(--ease);

  ${({ $flavorLight }) => ($flavorLight ? light : solid)}

  &:disabled {
    opacity: 0.6;
    cursor: not-allowed;
  }

  body:not(.using-mouse) &:focus {
    outline: 3px auto #002133;
    outline-offset: 1px;
  }

  body.using-mouse &:focus {
    outline: none;
  }

  .vel-icon {
    font-size: 22px;
    vertical-align: middle;
  }

  .vel-icon:not(:last-child) {
    margin-inline-start: 12px;
  }

  .button-text {
    margin: 0 9px;
    padding: 0 6px;
  }

  .vel-icon + .button-text {
    margin-inline-start: 0;
  }

  /* After a tap, touch screens would keep the look. */
  @media (hover: hover) {
    &:hover {
      opacity: 0.6;
    }
  }

  @media (prefers-contrast: more) {
    --button-accent: color-mix(in srgb, ${accent} 55%, black);
  }
`;
