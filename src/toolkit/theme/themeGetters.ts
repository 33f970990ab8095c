import type { DefaultTheme } from 'styled-components';
import { colors } from '../../core/slots/palette';
import { getContrast, makeReadable, makeStrong } from './readableColours';

interface Themed {
  theme: DefaultTheme;
}

/** Below this contrast nobody can read a text, so that even a colour that the branch chose has to give way. */
const ILLEGIBLE = 2;

/** The colour of text on the main colour. */
export const getThemeTextColor = ({ theme }: Themed) => theme.textColor || colors.textLight;

/** The branch's main colour, as the ground of text. */
export function getThemeBgColor({ theme }: Themed): string {
  const [colour, text] = [theme.bgColor || colors.blue, getThemeTextColor({ theme })];
  return getContrast(colour, text) < ILLEGIBLE ? makeReadable(colour, text) : colour;
}

/** The main colour as text on a light ground; a white branch shows by the colour of its text. */
export function getThemeInkColor({ theme }: Themed): string {
  const ground = colors.backgroundLevel1;
  const choices = [theme.bgColor || colors.blue, getThemeTextColor({ theme })];
  const legible = choices.find((colour) => getContrast(colour, ground) >= ILLEGIBLE);
  return legible ?? makeReadable(choices[0], ground);
}

/** The main colour, dark enough for text on light surfaces. */
export const getThemeBgColorDarkened = ({ theme }: Themed) =>
  makeStrong(theme.bgColorDarkened2 || colors.blue);
