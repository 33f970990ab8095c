import type { ComponentProps } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useTheme } from '../theme/useTheme';
import { clickOnEnter, hasHomeLink } from './homeLink';

/** From this luminance on, only a dark logo can be seen on the branch's colour. */
const LIGHT = 160;

/** The branch's logo in a page header; it leads home where the page is another. */
export function HeaderLogo() {
  const { logoURL, bgColorLum = 0 } = useTheme();
  const home = useTranslate()('home');
  const source = logoURL || `/img/shared/logo-${bgColorLum > LIGHT ? 'dark' : 'light'}.svg`;
  if (!hasHomeLink()) return <img className="header-logo" src={source} alt="" aria-hidden />;
  // The picture itself is the link: the navigation controller and styles know it by its class.
  const link: ComponentProps<'img'> = { role: 'link', tabIndex: 0, title: home, onKeyDown: clickOnEnter };
  return <img className="header-logo home-link" src={source} alt={home} aria-hidden={false} {...link} />;
}
