import type { ReactNode } from 'react';
import { type DefaultTheme, ThemeProvider as StyleThemeProvider } from 'styled-components';
import { useTheme } from './useTheme';

/** Gives the styled components inside it a theme: the given one, else the current one. */
export function ThemeProvider({ theme, children }: { theme?: DefaultTheme; children?: ReactNode }) {
  const current = useTheme();
  return <StyleThemeProvider theme={theme ?? current}>{children}</StyleThemeProvider>;
}
