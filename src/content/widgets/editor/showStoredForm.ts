import { element } from '../../../core/dom/element';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { i18n } from '../../../core/texts/i18n';
import { hasCurrentDesign } from '../settings/hasCurrentDesign';
import type { WidgetConfig } from '../WidgetConfig';

const names = { NewsFeed: 'news-feed', NewsStage: 'news-stage', QuickLinks: 'link-list' };

/**
 * Shows a widget in the editor as it is stored, for those whose content only readers get. Returns the stored element; one
 * without content is invisible, so its name stands beside it.
 */
export function showStoredForm(
  root: HTMLElement,
  type: keyof typeof names,
  config: WidgetConfig<'design'>,
): HTMLElement | undefined {
  const placeholder = parseMarkup(config.outerHTML ?? '').firstElementChild as HTMLElement | null;
  if (!placeholder) return undefined;
  // An element with an empty source is not taken for a widget that is still to be shown.
  placeholder.setAttribute('data-widget-src', '');
  placeholder.setAttribute('data-widget-type', type);
  if (!hasCurrentDesign(config)) placeholder.setAttribute('contenteditable', 'false');
  const box = root.ownerDocument.createElement('div');
  box.append(placeholder);
  if (!placeholder.textContent?.trim()) {
    box.append(element('div', 'block-placeholder', [i18n.get(`editor.toolbar.widgets.${names[type]}`)]));
  }
  root.append(box);
  return placeholder;
}
