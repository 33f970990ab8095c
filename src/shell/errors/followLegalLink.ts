import { domUtil } from '../../core/dom/domUtil';
import { sanitize } from '../../core/dom/sanitize';
import { markStored } from '../../core/dom/storedMark';
import type { LegalItem } from '../../core/records/branch';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { tryMakingRelativeLink } from '../../toolkit/links/addresses';
import type { ClickedLink } from '../../toolkit/links/OpenLinkOptions';
import { openOverPage } from '../../toolkit/links/openOverPage';
import { defaultOnError } from '../../toolkit/ui/failures';

/** The client's own address of a legal document. */
export const getLegalPath = ({ slug }: LegalItem): string => `/legal/${encodeURIComponent(slug)}`;

/**
 * Follows a link of the question whether the user accepts legal documents, above which no page can be opened: a document
 * comes in a dialog, and so do others that it names.
 */
export function followLegalLink(event: ClickedLink, link: Element, documents: LegalItem[]): void {
  const path = tryMakingRelativeLink(link.getAttribute('href') ?? '');
  const item = documents.find((document) => getLegalPath(document) === path);
  if (!item) return void openOverPage(event);
  event.preventDefault();
  showLegalDocument(item, documents).catch(defaultOnError);
}

async function showLegalDocument({ localization }: LegalItem, documents: LegalItem[]): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const { title, content } = i18n.getContent(localization) ?? {};
  const text = domUtil.createEl('div', 'legal-text', sanitize(content, 'basic'));
  markStored(text);
  domUtil.on(text, 'click', 'a', (event, link) => followLegalLink(event, link, documents));
  new Dialog({
    type: 'alert',
    headline: sanitize(title, 'flat'),
    content: text,
    okButtonText: i18n.get('close'),
    cssClass: 'terms-confirmation',
    nativeUI: false,
  });
}
