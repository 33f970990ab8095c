import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { LegalItem, WhitelabelConfig } from '../../core/records/branch';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { ClickedLink } from '../../toolkit/links/OpenLinkOptions';
import { openOverPage } from '../../toolkit/links/openOverPage';
import { followLegalLink, getLegalPath } from './followLegalLink';

/** A link to one of the branch's legal documents. */
export interface LegalLink {
  title: string;
  href: string;
  classes: string;
  /** "none": only the about page lists it. */
  visibility?: string;
}

/** What a dialog needs that asks the user to accept the terms. */
export interface TermsConfirmation {
  content: HTMLElement;
  /** Keys of the texts of the two buttons. */
  accept: string;
  cancel: string;
}

/** A document that the user has accepted, in the version that was shown. */
type ConfirmedDocument = Pick<LegalItem, 'id' | 'majorVersion' | 'minorVersion'>;

let confirmed: ConfirmedDocument[] = [];

function toLink(item: LegalItem): LegalLink {
  const title = i18n.getContent(item.localization)?.title || item.slug;
  return { title, href: getLegalPath(item), classes: `legal-${item.slug}`, visibility: item.visibility };
}

/** The question to ask, if the branch has documents that people must accept. */
export function needsTermsConfirmation(legal?: WhitelabelConfig['legal']): TermsConfirmation | null {
  const items = legal?.items ?? Object.values(authMgr.getBranchLegalDocuments() ?? {});
  const due = items.filter((item) => item.confirmable);
  if (due.length === 0) return null;
  confirmed = due.map(({ id, majorVersion, minorVersion }) => ({ id, majorVersion, minorVersion }));
  const content = element('div', 'legal-terms', [
    element('h2', '', [i18n.get('legal.confirmation.headline')]),
    element('p', '', [i18n.get('legal.confirmation.text')]),
  ]);
  for (const item of due) renderLegalLink(toLink(item), 'legal-link', content, true);
  // The app has no other window, and on other phones one would ask the same question.
  domUtil.on(content, 'click', 'a', (event, link) =>
    vel.mobile ? followLegalLink(event, link, items) : openLegalLink(event),
  );
  return { content, accept: 'legal.confirmation.accept', cancel: 'legal.confirmation.cancel' };
}

/** The documents that the last question was about. */
export function getConfirmedLegalDocuments(): ConfirmedDocument[] {
  return confirmed;
}

/** Links to the documents that the reader may see. */
export function getLegalLinks(): LegalLink[] {
  const isVisitor = !authMgr.hasUser();
  return Object.values(authMgr.getBranchLegalDocuments() ?? {})
    .filter((item) => !isVisitor || item.showInPublic !== false)
    .map(toLink);
}

/** Appends the link's anchor to the parent. */
export function renderLegalLink(
  link: LegalLink,
  classes: string,
  parent: HTMLElement,
  inNewWindow = false,
): void {
  const target = inNewWindow ? { target: '_blank', rel: 'noopener' } : {};
  parent.append(element('a', classes, [link.title], { href: link.href, ...target }));
}

/** Opens the document of a clicked link without leaving the page. */
export function openLegalLink(event: ClickedLink): void {
  const link = (event.target as Element).closest('a');
  if (!link) return;
  if (link.target) {
    openOverPage(event);
    return;
  }
  event.preventDefault();
  navigationMgr.goTo(link.pathname, { forceOverlay: true });
}

/** The branch's legal documents: links to them, and the question whether the user accepts them. */
export const legalTerms = {
  needsTermsConfirmation,
  getConfirmedLegalDocuments,
  /** Separately built bundles wait for them. */
  getLegalLinks: async () => getLegalLinks(),
  renderLegalLink,
  openLegalLink,
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    legalTerms: typeof legalTerms;
    legalUtil: typeof legalTerms;
  }
}
zarn.setModule('legalTerms', legalTerms);
zarn.setModule('legalUtil', legalTerms);
