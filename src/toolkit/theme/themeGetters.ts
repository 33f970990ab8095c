import type { DefaultTheme } from 'styled-components';
import { colors } from '../../core/slots/palette';

interface Themed {
  theme: DefaultTheme;
}

/** The branch's main colour. */
export const getThemeBgColor = ({ theme }: Themed) => theme.bgColor || colors.blue;

/** The colour of text on the main colour. */
export const getThemeTextColor = ({ theme }: Themed) => theme.textColor || colors.textLight;

/** The main colour, dark enough for text on white. */
export const getThemeBgColorDarkened = ({ theme }: Themed) => theme.bgColorDarkened2 || colors.blue;
