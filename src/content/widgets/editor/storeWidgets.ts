import { parseMarkup } from '../../../core/dom/parseMarkup';
import type { ModuleName } from '../../../core/registry/modules';
import { zarn } from '../../../core/registry/zarn';
import type { WidgetClass } from '../ContentWidget';
import { decodeBase64Json } from '../settings/dataCodecs';
import type { WidgetValues } from '../WidgetConfig';
import { editorAttributes } from './editorAttributes';
import type { KeptValues } from './keepStoredWidget';

/** Turns every widget that the editor shows below the element back into its stored placeholder. */
export function storeWidgets(root: HTMLElement): void {
  const wrappers = [...root.querySelectorAll<HTMLElement>(`[${editorAttributes.src}]`)];
  // The inner ones first, for the outer ones store what they hold.
  for (const wrapper of wrappers.reverse()) {
    const [placeholder] = parseMarkup(toStoredMarkup(wrapper)).children;
    wrapper.replaceWith(root.ownerDocument.adoptNode(placeholder));
  }
}

function toStoredMarkup(wrapper: HTMLElement): string {
  const read = (name: string) => wrapper.getAttribute(name) ?? '';
  const values = decodeBase64Json<WidgetValues | KeptValues>(read(editorAttributes.values));
  if ('stored' in values) return values.stored;
  // Whoever shows a widget has loaded its class.
  const Widget = zarn.find(read(editorAttributes.src) as ModuleName) as unknown as WidgetClass;
  return Widget.getCode?.(values, wrapper.outerHTML) ?? wrapper.outerHTML;
}
