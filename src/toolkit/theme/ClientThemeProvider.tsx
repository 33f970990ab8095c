import { type ReactNode, useMemo } from 'react';
import type { DefaultTheme } from 'styled-components';
import { getThemeInfo } from './getThemeInfo';
import { mergeClientColors } from './mergeClientColors';
import { ThemeProvider } from './ThemeProvider';
import { useTheme } from './useTheme';

interface ClientThemeProviderProps {
  /** Uses the branch's look even where the window's theme is another, as in the administration. */
  forceClientTheme?: boolean;
  theme?: DefaultTheme;
  children?: ReactNode;
}

/** Gives the styled components inside it the branch's look. */
export function ClientThemeProvider({ forceClientTheme, theme, children }: ClientThemeProviderProps) {
  const current = useTheme();
  const branded = useMemo(() => {
    if (!forceClientTheme) return undefined;
    const info = getThemeInfo();
    return { ...current, ...info, colors: mergeClientColors(current.colors, info) };
  }, [current, forceClientTheme]);
  return <ThemeProvider theme={branded ?? theme}>{children}</ThemeProvider>;
}
