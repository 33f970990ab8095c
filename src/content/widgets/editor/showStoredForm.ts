import { parseMarkup } from '../../../core/dom/parseMarkup';
import { hasCurrentDesign } from '../settings/hasCurrentDesign';
import type { WidgetConfig } from '../WidgetConfig';

/** Shows a widget in the editor as it is stored, for those whose content only readers get. */
export function showStoredForm(root: HTMLElement, type: string, config: WidgetConfig<'design'>): void {
  const placeholder = parseMarkup(config.outerHTML ?? '').firstElementChild;
  if (!placeholder) return;
  // Without it, nobody takes the element for a widget that is still to be shown.
  placeholder.setAttribute('data-widget-src', '');
  placeholder.setAttribute('data-widget-type', type);
  if (!hasCurrentDesign(config)) placeholder.setAttribute('contenteditable', 'false');
  const box = root.ownerDocument.createElement('div');
  box.append(placeholder);
  root.append(box);
}
