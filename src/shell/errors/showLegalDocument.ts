import { domUtil } from '../../core/dom/domUtil';
import { sanitize } from '../../core/dom/sanitize';
import type { LegalItem } from '../../core/records/branch';
import { zarn } from '../../core/registry/zarn';
import { i18n } from '../../core/texts/i18n';
import { openLegalDocument } from '../../toolkit/links/openLegalDocument';

/** Shows a legal document above the question whether the user accepts it, where no page can be opened. */
export async function showLegalDocument({ localization }: LegalItem): Promise<void> {
  const Dialog = await zarn.load('vel.ui.widget.Dialog');
  const { title, content } = i18n.getContent(localization) ?? {};
  const text = domUtil.createEl('div', 'legal-text', sanitize(content, 'basic'));
  domUtil.on(text, 'click', 'a', (event) => openLegalDocument(event));
  new Dialog({
    type: 'alert',
    headline: sanitize(title, 'flat'),
    content: text,
    okButtonText: i18n.get('close'),
    cssClass: 'terms-confirmation',
    nativeUI: false,
  });
}
