/*
 * Turns a branch record into a flat description of its look: picture addresses, the main colour
 * and shades computed from that colour's lightness. A branch without a main colour yields the
 * pictures alone.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { Branch } from '../../core/records/branch';
import { authMgr } from '../../core/session/authMgr';
import type { ThemeInfo } from '../../core/slots/themeSlot';
import { convertColorLum, convertColorOpacity, getColorLum } from './colourLightness';

/** Branches may have stored their colours without the sign that style sheets want. */
const withSign = (colour?: string) => colour?.replace(/^(?=([\da-f]{3}){1,2}$)/i, '#');

/** The branch's look: its pictures, its colours, and those derived from them. */
export function getThemeInfo(branch: Branch | null = authMgr.getBranch(true)): ThemeInfo {
  const background = branch?.config?.backgroundImage;
  // `1a2b3c` becomes `#1a2b3c`; a value that isn't exactly three or six hex digits passes
  // unchanged.
  const bgColor = withSign(branch?.colors?.backgroundColor);
  const pictures = {
    logoURL: branch?.image?.icon?.url,
    bgColor,
    bgImg: background?.compact?.url ?? background?.original?.url,
  };
  // The derived keys are left out, not set to undefined, so spreading the result over an older
  // theme keeps that theme's text colour and shades.
  if (!bgColor) return pictures;
  const bgColorLum = getColorLum(bgColor);
  // A lightness of 245 changes both shades, 200 only `readable`, and exactly 160 neither.
  const bgColorDarkened1 = bgColorLum > 240 ? convertColorLum(bgColor, -0.1) : bgColor;
  const readable = bgColorLum > 160 ? convertColorLum(bgColor, -0.5) : bgColor;
  return {
    ...pictures,
    textColor: withSign(branch?.colors?.textColor),
    bgColorLum,
    bgColorDarkened1,
    bgColorDarkened2: appEnvironment.getWhitelabelOption('linkColor') || readable,
    bgColorDarkened2Opaque: convertColorOpacity(bgColorDarkened1, 0.8),
    outlineColor: convertColorLum(bgColor, -0.8),
    tooLightBg: bgColorLum > 250,
  };
}
