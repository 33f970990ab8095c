import { type DefaultTreeAdapterTypes, parseFragment, serialize } from 'parse5';

/** On parts of a text that only some groups may read, or all others. */
const groupCondition =
  /^(?:data-widget-visible-(?:onlyif|unless)-groups|group-visibility-(?:onlyif|unless))$/;

const isForAll = (node: DefaultTreeAdapterTypes.ChildNode) =>
  !('attrs' in node && node.attrs.some(({ name, value }) => value && groupCondition.test(name)));

function removeGroupParts(parent: DefaultTreeAdapterTypes.ParentNode): void {
  parent.childNodes = parent.childNodes.filter(isForAll);
  for (const node of parent.childNodes) if ('childNodes' in node) removeGroupParts(node);
}

/** A stored text without what is for some groups, as everybody may find it and hear of it. */
export function forEverybody(markup = ''): string {
  if (!/group/.test(markup)) return markup;
  const text = parseFragment(markup);
  removeGroupParts(text);
  return serialize(text);
}

const entities: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  '#39': "'",
  nbsp: ' ',
  shy: '',
};

/** What people read of a stored text, on one line. */
export const toText = (markup = '') =>
  markup
    .replace(/<[^>]+>/g, ' ')
    .replace(/&(#?\w+);/g, (entity, name: string) => entities[name] ?? entity)
    .replace(/\s+/g, ' ')
    .trim();

/** A plain text as markup that shows it as written. */
export const toMarkup = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');

/** The text without case and accents, so that "Novakova" finds "Nováková". */
export const fold = (text: string) =>
  text.normalize('NFD').replace(/\p{M}/gu, '').replace(/ı/g, 'i').toLowerCase();
