import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ThemeInfo } from '../../core/slots/themeSlot';
import { type Rules, toCSS } from './css';
import { makeReadable, makeStrong } from './readableColours';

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
      '--accent-strong': makeStrong(hasOwnLinks ? bgColorDarkened2 : textColor),
      '--on-accent': onAccent,
      '--focus': outlineColor,
    },
  };
  return toCSS(rules);
}
