import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import { localFilePath } from '../../core/environment/localFilePath';
import { i18n } from '../../core/texts/i18n';
import { openLegalLink } from '../../shell/errors/legalTerms';
import { getThemeInfo } from '../../toolkit/theme/getThemeInfo';
import { fillLegalLinks } from '../fillLegalLinks';

const { createEl } = domUtil;

/** What stays on the sign-in page whichever view is shown. */
export interface Frame {
  /** Holds the shown view. */
  loginContainer: HTMLElement;
  /** Links to the branch's legal documents; views stand above them. */
  legal: HTMLElement;
}

/** Puts logo, place for the views and legal links into the page. */
export function buildFrame(content: HTMLElement): Frame {
  content.append(buildLogo());
  const loginContainer = createEl('div', 'login-container', null, null, content);
  return { loginContainer, legal: buildLegalLinks(loginContainer) };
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
    createEl('span', null, encodeHTML(title), null, logo);
  }
  return logo;
}

function buildLegalLinks(parent: HTMLElement): HTMLElement {
  const legal = createEl('div', 'legal', null, null, parent);
  domUtil.on(legal, 'click', 'a', openLegalLink);
  void fillLegalLinks(legal);
  return legal;
}
