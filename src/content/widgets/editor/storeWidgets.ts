import { parseMarkup } from '../../../core/dom/parseMarkup';
import type { ModuleName } from '../../../core/registry/modules';
import { zarn } from '../../../core/registry/zarn';
import type { WidgetClass } from '../ContentWidget';
import { decodeBase64Json } from '../settings/dataCodecs';
import type { WidgetValues } from '../WidgetConfig';
import { editorAttributes } from './editorAttributes';
import type { KeptValues } from './keepStoredWidget';

/**
 * Turns every widget that the editor shows below the element back into its stored placeholder. `getFormer` knows the one
 * that a widget was made from, by the widget's id; it is stored again when the widget fails.
 */
export function storeWidgets(root: Element, getFormer?: (widgetID: string) => string | undefined): void {
  const wrappers = [...root.querySelectorAll<HTMLElement>(`[${editorAttributes.src}]`)];
  // The inner ones first, for the outer ones store what they hold.
  for (const wrapper of wrappers.reverse()) {
    const [placeholder] = parseMarkup(readSafely(wrapper, getFormer)).children;
    // A widget that is stored as it came may hold others.
    storeWidgets(placeholder, getFormer);
    wrapper.replaceWith(root.ownerDocument.adoptNode(placeholder));
  }
}

function readSafely(wrapper: HTMLElement, getFormer?: (widgetID: string) => string | undefined): string {
  try {
    return toStoredMarkup(wrapper);
  } catch (error) {
    const former = getFormer?.(wrapper.getAttribute(editorAttributes.widgetID) ?? '');
    if (!former) throw error;
    console.error('A widget is stored as it was before', error);
    return former;
  }
}

function toStoredMarkup(wrapper: HTMLElement): string {
  const read = (name: string) => wrapper.getAttribute(name) ?? '';
  const values = decodeBase64Json<WidgetValues | KeptValues>(read(editorAttributes.values));
  if ('stored' in values) return values.stored;
  // The class is loaded, for the editor shows the widget.
  const Widget = zarn.find(read(editorAttributes.src) as ModuleName) as unknown as WidgetClass;
  return Widget.getCode?.(values, wrapper.outerHTML) ?? wrapper.outerHTML;
}
