/*
 * Gives the bars and menus around a text their shared button styles and the theme these read. The
 * theme carries one of two pairs of hover colours, chosen by whether the admin panel is open; the
 * styles look them up when a component is rendered below a ThemeProvider.
 */
import { css, type DefaultTheme } from 'styled-components';
import { authMgr } from '../../../core/session/authMgr';
import { getEnhancedTheme } from '../../../toolkit/theme/getEnhancedTheme';

declare module 'styled-components' {
  // Merged into the library's own type. Both colours are optional, so the styles below fall back
  // to the admin panel's pair.
  interface DefaultTheme {
    editorButtonIconHover?: string;
    editorButtonBackgroundHover?: string;
  }
}

/** The theme of the bars and menus around a text. */
export const getBarTheme = (): DefaultTheme =>
  getEnhancedTheme(
    authMgr.isAdminPanel()
      ? { editorButtonIconHover: '#00a4fd', editorButtonBackgroundHover: '#f0f9ff' }
      : { editorButtonIconHover: '#53575b', editorButtonBackgroundHover: '#f7f7f7' },
  );

/** A button with its name below its picture. */
export const pictureButton = css`
  display: flex;
  flex-direction: column;
  gap: var(--space-2);
  align-items: center;
  justify-content: center;
  color: #53575b;
  text-align: center;
  cursor: pointer;

  &:is(:hover, :focus-visible) {
    background: ${({ theme }) => theme.editorButtonBackgroundHover ?? '#f0f9ff'};
    color: ${({ theme }) => theme.editorButtonIconHover ?? '#00a4fd'};
  }
`;
