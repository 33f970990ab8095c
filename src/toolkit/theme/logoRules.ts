import { mediaUtil, type Size } from '../../core/dom/mediaUtil';
import { localFilePath } from '../../core/environment/localFilePath';
import type { Branch } from '../../core/records/branch';
import { headerLogoSizes } from '../header/getHeaderLogoSize';
import { cssURL, toCSS } from './css';

const important = (pixels: number) => `${pixels}px !important`;

/** Shows the branch's logo in page headers, which make room for it. */
export function getLogoRules(address: string, logo: HTMLImageElement): string {
  const scale = ({ width, height }: Size) => mediaUtil.getPreviewSizeOf(logo, width, height);
  const phone = scale(headerLogoSizes.phone);
  const wide = scale(headerLogoSizes.wide);
  const androidWide = scale(headerLogoSizes.androidWide);
  const desktop = scale(headerLogoSizes.desktop);
  const picture = { 'background-image': cssURL(address) };
  const size = ({ width, height }: Size) => ({
    'background-size': `${width}px ${height}px`,
    width: important(width),
  });
  const androidStart = '.page-header.with-logo:not(.dropdown-title-header)>:first-child';
  const androidBack = '.page-header.with-logo.dropdown-title-header>.back';
  return toCSS({
    '.page-header.with-logo .logo:not(.custom-logo)': { ...picture, ...size(phone) },
    '.mobile.wide .page-header.with-logo .logo:not(.custom-logo)': { ...picture, ...size(wide) },
    '.android.wide .page-header.with-logo .logo': size(androidWide),
    '.desktop .page-header.with-logo .logo': size(desktop),
    '.desktop .page-header.with-logo': { 'padding-left': important(desktop.width + 12) },
    // Beside a back button an iPhone's header has no room for a wide logo. On main pages its columns make the room.
    ...(phone.width > 42 && {
      '.iphone .page>.page-header.with-logo .logo': { display: 'none' },
      '.iphone .on-main-page>.page>.page-header.with-logo .logo': { display: 'block' },
    }),
    // Android's browsers have the header of its app, but not its class.
    [`.android ${androidStart},.title-first.with-logo>.back.with-title`]: {
      'padding-left': important(phone.width + 54),
    },
    [`.android ${androidBack}`]: { 'max-width': important(phone.width + 54) },
    [`.android.wide ${androidStart}`]: { 'padding-left': important(androidWide.width + 54) },
    [`.android.wide ${androidBack}`]: { 'max-width': important(androidWide.width + 54) },
  });
}

/** Keeps the logo's place empty. */
export function getNoLogoRules(): string {
  const picture = cssURL(localFilePath('img/icon_transparent_small.png'));
  return toCSS({
    '.page-header.with-logo .logo': { 'background-image': picture, 'background-size': '100% 100%' },
  });
}

/** Shows the logos of the administration: the whole one, and a small one over the narrow menu. */
export function getAdminLogoRules({ config }: Branch): string {
  const rule = (address: string) => ({
    'background-size': 'contain',
    'background-position': 'center',
    'background-image': cssURL(address),
  });
  const { backofficeLogo, backofficeLogoCollapsed } = config ?? {};
  return toCSS({
    '.loggedin header .logo': rule(backofficeLogo?.compact?.url ?? '/admin/img/logo_en_white.png'),
    '.slim-menu.loggedin header .logo': rule(
      backofficeLogoCollapsed?.compact?.url ?? '/admin/img/logo_slim_white.png',
    ),
  });
}
