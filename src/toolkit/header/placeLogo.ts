/*
 * Puts a logo into a header that already has its buttons, and reports whether it takes a place of
 * its own among them. On Android it goes inside an existing element, so the answer is false.
 * Elsewhere it is appended to the header and, where hasHomeLink allows, turned into a link that
 * the keyboard can reach.
 */
import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { getTheme } from '../../core/slots/themeSlot';
import { i18n } from '../../core/texts/i18n';
import { getHeaderLogoSize } from './getHeaderLogoSize';
import { hasNewHeader } from './hasNewHeader';
import { clickOnEnter, hasHomeLink } from './homeLink';

/** Puts the branch's logo into a header of plain elements; tells whether it stands among the buttons. */
export function placeLogo(header: HTMLElement): boolean {
  const logo = createLogo();
  header.classList.add('with-logo');
  if (appEnvironment.isAndroid) {
    const back = header.querySelector('.back');
    if (back) back.append(logo);
    else (header.firstElementChild ?? header).prepend(logo);
    return false;
  }
  header.append(logo);
  if (hasHomeLink()) {
    const home = i18n.get('home');
    const attributes = { title: home, 'aria-label': home, role: 'link', tabindex: '0' };
    for (const [name, value] of Object.entries(attributes)) logo.setAttribute(name, value);
    // The picture from createLogo is hidden from assistive technology, which would silence the
    // link.
    logo.removeAttribute('aria-hidden');
    logo.classList.add('home-link');
    logo.addEventListener('keydown', clickOnEnter);
  }
  return true;
}

/** Without the newer header the theme's rules draw the logo. */
function createLogo(): HTMLElement {
  const { logoURL } = getTheme();
  if (!hasNewHeader() || !logoURL) return domUtil.createEl('span', 'logo');
  // The limits keep the picture's proportions: a compact phone gives
  // "max-width:90px;max-height:36px".
  const { width, height } = getHeaderLogoSize(appEnvironment);
  const style = `max-width:${width}px;max-height:${height}px`;
  return domUtil.createEl('img', 'logo', null, { src: logoURL, alt: '', 'aria-hidden': 'true', style });
}
