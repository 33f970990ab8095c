import { describeFailure } from '../core/errors/describeFailure';
import { getLegalLinks, renderLegalLink } from '../shell/errors/legalTerms';

/** Fills the element with links to the branch's legal documents, but for those that only the about page lists. */
export async function fillLegalLinks(element: HTMLElement): Promise<void> {
  try {
    const links = await getLegalLinks();
    element.replaceChildren();
    for (const link of links) if (link.visibility !== 'none') renderLegalLink(link, 'clickable', element);
  } catch (error) {
    console.warn('The legal documents are missing', describeFailure(error));
  }
}
