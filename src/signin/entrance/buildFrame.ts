import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { localFilePath } from '../../core/environment/localFilePath';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { getThemeInfo } from '../../toolkit/theme/getThemeInfo';
import { fillLegalLinks } from '../fillLegalLinks';

const { createEl } = domUtil;

/** Puts the logo into a sign-in page, and below it the place for everything else. */
export function buildFrame(content: HTMLElement, containerClass: string): HTMLElement {
  content.append(buildLogo());
  return createEl('div', `${containerClass} entrance-container`, null, null, content);
}

/** The branch's logo on its colour, as in page headers, else the app's icon and name. */
function buildLogo(): HTMLElement {
  const logo = createEl('div', 'logo');
  const title = i18n.get('app.title');
  const { logoURL } = getThemeInfo();
  if (logoURL) {
    createEl('img', 'branch-logo', null, { src: logoURL, alt: title }, logo);
  } else {
    createEl('img', null, null, { src: localFilePath('img/shared/favicon.svg'), alt: '' }, logo);
    logo.append(element('span', '', [title]));
  }
  return logo;
}

/**
 * Links to the branch's legal documents. What was typed stays: on desktops, and in the web access area, which has no page
 * for them, they open in a window of their own.
 */
export function buildLegalLinks(cssClass: string, parent: HTMLElement): HTMLElement {
  const legal = createEl('div', `${cssClass} entrance-legal`, null, null, parent);
  fillLegalLinks(legal, !vel.mobile || authMgr.isAccessPage());
  return legal;
}
