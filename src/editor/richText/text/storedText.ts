import type { Editor } from 'hugerte';
import { contentBlockCatalog, contentBlockRegistry } from '../../../content/blocks/ContentBlockRegistry';
import { editorAttributes } from '../../../content/widgets/editor/editorAttributes';
import { isBlockName } from '../../../core/dom/contentBlocks';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { cleanForEditor } from '../../../core/dom/sanitize';
import { markStored, storedMark } from '../../../core/dom/storedMark';
import type { LiveWidgets } from '../widgets/LiveWidgets';
import { storeEmptyLines } from './emptyLines';
import { holdEffects, releaseEffects } from './holdEffects';
import { unprotect } from './protection';

/** Stands for `data-mce-contenteditable`, which the engine would take for its own and not give back. */
const KEPT_EDITABLE = 'data-kept-contenteditable';

/** Stands for the empty title or text of an accordion, until the engine has made markup of it. */
const EMPTY_PART = '\uE000';
const STORED_EMPTY_PART = '<br data-mce-bogus="1">';

/** Lets the engine keep what it doesn't know. */
export const createLenientSettings = () => ({
  valid_elements: '*[*]',
  valid_children: '+body[style],+div[style]',
  custom_elements: contentBlockRegistry.editorCustomElementsDefinition,
  extended_valid_elements: contentBlockCatalog
    .getBlocks()
    .map(({ name }) => `${name}[*]`)
    .join(),
  allow_html_in_named_anchor: true,
  allow_unsafe_link_target: true,
  convert_fonts_to_spans: false,
  convert_unsafe_embeds: false,
  convert_urls: false,
  entities: '160,nbsp',
  entity_encoding: 'named' as const,
  indent: false,
  // `protect` does what the engine would do with its usual classes.
  editable_class: 'unused',
  noneditable_class: 'unused',
  sandbox_iframes: false,
  xss_sanitization: false,
});

/** Widgets that were moved or copied inside the editor come back as if they had been stored. */
function storeMovedWidgets(source: HTMLElement, widgets: LiveWidgets): void {
  try {
    widgets.store(source);
  } catch {
    // Nothing that the editor has written.
    for (const element of source.querySelectorAll(`[${editorAttributes.src}]`)) element.remove();
  }
}

/** Clean markup that the engine knows all elements of. */
export function openText(editor: Editor, markup: string, widgets: LiveWidgets): HTMLElement {
  const source = parseMarkup(markup);
  storeMovedWidgets(source, widgets);
  const text = cleanForEditor(source.innerHTML);
  holdEffects(text);
  for (const element of text.querySelectorAll('[data-mce-contenteditable]')) {
    const value = element.getAttribute('data-mce-contenteditable') as string;
    element.removeAttribute('data-mce-contenteditable');
    element.setAttribute(KEPT_EDITABLE, value);
  }
  for (const { localName } of text.querySelectorAll('*')) {
    // A block of another maker, whose script isn't there.
    if (!isBlockName(localName) || editor.schema.getCustomElements()[localName]) continue;
    editor.schema.addCustomElements(localName);
    editor.schema.addValidElements(`${localName}[*]`);
  }
  markStored(text);
  return text;
}

/** Whether a node is only there for the caret, such as the engine's note that the next words are bold. */
const isBreak = (node: Node) =>
  node.nodeName === 'BR' ||
  ((node as Element).id === '_mce_caret' && !node.textContent?.replace('\uFEFF', ''));

/** Gives a copy of the edited text the form in which it is stored. */
export function storeText(text: HTMLElement, widgets: LiveWidgets): void {
  unprotect(text);
  widgets.store(text);
  releaseEffects(text);
  // A box in a paragraph, such as that of a file on its way, would end it.
  for (const element of text.querySelectorAll('[data-mce-bogus="all"]')) element.remove();
  storeEmptyLines(text);
  for (const part of text.querySelectorAll('[data-panel] > :is([data-title], [data-content])')) {
    if (!part.textContent?.trim() && [...part.childNodes].every(isBreak)) part.textContent = EMPTY_PART;
  }
  for (const element of [text, ...text.querySelectorAll(`[${storedMark}]`)])
    element.removeAttribute(storedMark);
}

/** Completes the markup that the engine makes of a stored copy. */
export function finishMarkup(markup: string): string {
  return markup
    .replaceAll(` ${KEPT_EDITABLE}=`, ' data-mce-contenteditable=')
    .replaceAll(EMPTY_PART, STORED_EMPTY_PART);
}
