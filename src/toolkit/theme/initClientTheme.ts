import { mediaUtil } from '../../core/dom/mediaUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { authMgr } from '../../core/session/authMgr';
import { getTheme, setTheme, type ThemeInfo } from '../../core/slots/themeSlot';
import { getHeaderLogoSize } from '../header/getHeaderLogoSize';
import { getThemeInfo } from './getThemeInfo';
import { mergeClientColors } from './mergeClientColors';

function fitLogo(logoURL: string | undefined): string {
  if (!logoURL) return '';
  const size = getHeaderLogoSize(appEnvironment);
  return mediaUtil.resizeImage(logoURL, { cMode: 'limit', adjustToRetina: true, ...size });
}

/** Sets a new theme only when the branch looks different, so that nothing renders in vain. */
function update(): void {
  const info = getThemeInfo();
  const look: ThemeInfo = { ...info, logoURL: fitLogo(info.logoURL) };
  const theme = getTheme();
  const isNew = Object.entries(look).some(([key, value]) => theme[key as keyof ThemeInfo] !== value);
  if (!isNew) return;
  const bgColorOpaque = look.bgColorDarkened2Opaque ?? theme.bgColorOpaque;
  setTheme({ ...theme, ...look, bgColorOpaque, colors: mergeClientColors(theme.colors, look) });
}

/** Takes the branch's look into the window's theme, now and whenever the branch changes. */
export function initClientTheme(): void {
  authMgr.on('branchChanged', update);
  update();
}
