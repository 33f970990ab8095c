import type { ComponentProps } from 'react';
import { localFilePath } from '../../core/environment/localFilePath';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useTheme } from '../theme/useTheme';
import { clickOnEnter, hasHomeLink } from './homeLink';

/** From this luminance of the branch's colour on, only a dark logo can be seen. */
const LIGHT = 160;

/** The branch's logo in a page header; it leads home where the page is another. */
export function HeaderLogo() {
  const { logoURL, bgColorLum = 0 } = useTheme();
  const home = useTranslate()('home');
  const packaged = bgColorLum > LIGHT ? 'img/shared/logo-dark.svg' : 'img/icon_transparent_small.png';
  const source = logoURL || localFilePath(packaged);
  if (!hasHomeLink()) return <img className="header-logo" src={source} alt="" aria-hidden />;
  // The picture itself is the link: the navigation controller and styles know it by its class.
  const link: ComponentProps<'img'> = { role: 'link', tabIndex: 0, title: home, onKeyDown: clickOnEnter };
  return <img className="header-logo home-link" src={source} alt={home} aria-hidden={false} {...link} />;
}
