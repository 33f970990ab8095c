import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ThemeInfo } from '../../core/slots/themeSlot';
import { type Rules, toCSS } from './css';
import { makeReadable } from './readableColours';

/** The darkest of the light surfaces that text and controls stand on. */
const SURFACE = '#f1f2f4';
/** So much of the strong colour lies on it where something is selected. */
const SELECTED = 0.1;

/** The branch's colours as the custom properties that all styles draw with, dark or light enough to be read. */
export function getBranchColourRules(info: ThemeInfo): string {
  const { bgColor, textColor = '#ffffff', bgColorDarkened2 = '', outlineColor = '', tooLightBg } = info;
  if (!bgColor) return '';
  // On white pages a white branch shows by the colour of its text.
  const [accent, onAccent] = tooLightBg ? [makeReadable(textColor, bgColor), bgColor] : [bgColor, textColor];
  const hasOwnLinks = !tooLightBg || appEnvironment.getWhitelabelOption('linkColor');
  const rules: Rules = {
    ':root': {
      '--accent': makeReadable(accent, onAccent),
      '--accent-strong': makeReadable(hasOwnLinks ? bgColorDarkened2 : textColor, SURFACE, SELECTED),
      '--on-accent': onAccent,
      '--focus': outlineColor,
    },
  };
  return toCSS(rules);
}
