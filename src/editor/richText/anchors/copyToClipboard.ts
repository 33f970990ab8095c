import { i18n } from '../../../core/texts/i18n';
import { Growl } from '../../../toolkit/toast/Growl';

/** Copies a text and says whether that went well. */
export async function copyToClipboard(text: string): Promise<void> {
  if (!text) return;
  const tell = (type: 'success' | 'error') =>
    new Growl(i18n.get(`editor.field.rich-text.plugin.anchor.growl.${type}`), { type });
  try {
    if (navigator.clipboard) await navigator.clipboard.writeText(text);
    else copyBySelection(text);
    tell('success');
  } catch {
    tell('error');
  }
}

/** For pages without a safe connection, which have no clipboard. */
function copyBySelection(text: string): void {
  const area = document.createElement('textarea');
  area.value = text;
  area.style.cssText = 'position: fixed; top: 0; left: 0; opacity: 0';
  document.body.append(area);
  area.select();
  try {
    if (!document.execCommand('copy')) throw new Error('The browser refuses to copy');
  } finally {
    area.remove();
  }
}
