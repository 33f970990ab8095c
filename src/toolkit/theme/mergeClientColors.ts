import type { Palette } from '../../core/slots/palette';
import type { ThemeInfo } from '../../core/slots/themeSlot';

/** The palette with the branch's own colours in place of the default ones. */
export function mergeClientColors(colors: Palette, info: ThemeInfo): Palette {
  return {
    ...colors,
    clientPrimary: info.bgColor || colors.clientPrimary,
    clientPrimaryA11y: info.bgColorDarkened2 || colors.clientPrimaryA11y,
    clientSecondary: info.textColor || colors.clientSecondary,
    clientSecondaryA11y: info.textColor || colors.clientSecondaryA11y,
  };
}
