import { i18n } from '../../../core/texts/i18n';
import { encodeBase64Json } from '../settings/dataCodecs';
import { extractWidgetType, type StoredWidget } from '../storedWidget';
import { editorAttributes, PROTECTED_CLASS } from './editorAttributes';

/** The values of a widget that the editor can't show. */
export interface KeptValues {
  stored: string;
}

/** Puts a box in the place of a widget that the editor can't show; it is stored again as it was. */
export function keepStoredWidget({ el, location, title, config }: StoredWidget): void {
  const box = el.ownerDocument.createElement('div');
  box.className = `content-widget-wrapper unavailable ${PROTECTED_CLASS}`;
  box.setAttribute(editorAttributes.src, location);
  box.setAttribute(editorAttributes.values, encodeBase64Json({ stored: config.outerHTML } as KeptValues));
  box.textContent = i18n.get('widgets.editor.unavailable', title || extractWidgetType(location));
  el.replaceWith(box);
}
