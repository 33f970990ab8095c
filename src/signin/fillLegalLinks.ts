import { domUtil } from '../core/dom/domUtil';
import { describeFailure } from '../core/errors/describeFailure';
import { getLegalLinks, openLegalLink, renderLegalLink } from '../shell/errors/legalTerms';

/** Fills the element with links to the branch's legal documents, but for those that only the about page lists. */
export function fillLegalLinks(element: HTMLElement, inNewWindow = false): void {
  domUtil.on(element, 'click', 'a', openLegalLink);
  try {
    const links = getLegalLinks().filter(({ visibility }) => visibility !== 'none');
    for (const link of links) {
      renderLegalLink(link, `clickable legal-link ${link.classes}`, element, inNewWindow);
    }
  } catch (error) {
    console.warn('The legal documents are missing', describeFailure(error));
  }
}
