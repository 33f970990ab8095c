import { parseMarkup } from '../../../core/dom/parseMarkup';
import { encodeDataUri } from '../../widgets/settings/dataCodecs';

type Encode = (value: unknown) => string;

/** Settings as the attributes of a block: lists and records are encoded, what is empty is left out. */
export function toBlockAttributes(
  values: Record<string, unknown>,
  encode: Encode = encodeDataUri,
): Record<string, string> {
  const set = Object.entries(values).filter(
    ([, value]) => value !== '' && value !== null && value !== undefined,
  );
  return Object.fromEntries(
    set.map(([name, value]) => [name, typeof value === 'object' ? encode(value) : String(value)]),
  );
}

/** Stores settings with a block, and takes away those that are empty. All others stay. */
export function storeSettings(block: Element, settings: Record<string, unknown>): void {
  const attributes = toBlockAttributes(settings);
  for (const name of Object.keys(settings)) {
    if (name in attributes) block.setAttribute(name, attributes[name]);
    else block.removeAttribute(name);
  }
}

/** An empty block with these settings, as it is stored. */
export function renderBlockHTML(
  tagName: string,
  values: Record<string, unknown> = {},
  toAttributes = toBlockAttributes,
  encode?: Encode,
): string {
  const block = parseMarkup('').ownerDocument.createElement(tagName);
  for (const [name, value] of Object.entries(toAttributes(values, encode))) block.setAttribute(name, value);
  return block.outerHTML;
}
