/*
 * Builds the theme for the editor's bars and menus, with one pair of hover colours in the admin
 * panel and another elsewhere. The panel is asked about on each call.
 */
import type { DefaultTheme } from 'styled-components';
import { authMgr } from '../../../core/session/authMgr';
import { getEnhancedTheme } from '../../../toolkit/theme/getEnhancedTheme';

declare module 'styled-components' {
  // Merged into the library's own interface; optional, so themes without these colours still fit
  // the type.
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
