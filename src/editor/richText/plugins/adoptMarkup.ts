import { contentBlockCatalog } from '../../../content/blocks/ContentBlockRegistry';
import { editorAttributes } from '../../../content/widgets/editor/editorAttributes';
import { isBlockName } from '../../../core/dom/contentBlocks';
import { domUtil } from '../../../core/dom/domUtil';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { getFileClass } from '../../../toolkit/text/getFileClass';
import { dropControls } from './dropControls';
import { makeLists } from './wordLists';
import { writeEmojis } from './writeEmojis';

/** Also the conditions that word processors write. */
const comments = /<!(?:--[\s\S]*?--|\[[^>]*\])>/g;

/** Links between a mark in the text and its footnote, as word processors write them. */
const footnoteLink = /^[^#]*#_?(?:sd)?(?:ftn|edn|footnote|endnote)/;

const isBold = (weight: string) => weight === 'bold' || Number(weight) >= 600;

/** The elements for what a style says of its words. Links are underlined anyway. */
const emphases: Record<string, (style: CSSStyleDeclaration, element: Element) => boolean> = {
  strong: ({ fontWeight }) => isBold(fontWeight),
  em: ({ fontStyle }) => fontStyle === 'italic',
  s: ({ textDecoration }) => textDecoration.includes('line-through'),
  u: ({ textDecoration }, element) => textDecoration.includes('underline') && !element.closest('a'),
  sup: ({ verticalAlign }) => verticalAlign === 'super',
  sub: ({ verticalAlign }) => verticalAlign === 'sub',
};

function emphasize(element: HTMLElement): void {
  for (const [name, applies] of Object.entries(emphases)) {
    if (!applies(element.style, element)) continue;
    const inner = domUtil.createEl(name as 'strong');
    inner.append(...element.childNodes);
    element.append(inner);
  }
}

/** What older markup says in place of styles. */
const olderStyles = ['align', 'valign', 'bgcolor', 'background', 'bordercolor', 'color'];

/** Some word processors write that a table has no lines, and then those of its cells. */
function readTableLines(pasted: HTMLElement): void {
  for (const table of pasted.querySelectorAll('table[border="0"]')) {
    const cells = [...table.querySelectorAll<HTMLElement>('td, th')];
    if (cells.some(({ style }) => style.cssText.includes('solid'))) table.removeAttribute('border');
  }
}

/** What is stored with classes of its own, and these classes; files have their kind as one, such as "pdf". */
const pieces = 'a.attachment, div.video, div.picture-gallery';
const ownClass =
  /^(?:attachment|plugin|mceNonEditable|with-title|with-size|inner|type|title|size|video|blocker|picture-gallery|gallery-image|small|single|one|two|three|multiple)$/;

/** Foreign classes and ids would take the looks and places of the client's own. */
function dropNames(pasted: HTMLElement): void {
  for (const element of pasted.querySelectorAll('[class]')) {
    const names = element.closest(pieces) ? [...element.classList] : [];
    const own = names.filter((name) => ownClass.test(name) || getFileClass(name));
    if (own.length) element.setAttribute('class', own.join(' '));
    else element.removeAttribute('class');
  }
  const links = [...pasted.querySelectorAll('a[href^="#"]')].map((link) => link.getAttribute('href'));
  for (const element of pasted.querySelectorAll('[id], [name]')) {
    for (const name of ['id', 'name']) {
      if (!links.includes(`#${element.getAttribute(name)}`)) element.removeAttribute(name);
    }
  }
}

/** A widget hidden in a foreign page could bring its script to all readers; its words stay. */
export function dropWidgets(pasted: HTMLElement): void {
  for (const name of ['data-widget-src', editorAttributes.src]) {
    for (const widget of pasted.querySelectorAll(`[${name}]`)) widget.removeAttribute(name);
  }
}

const blocks = 'div, p, h1, h2, h3, h4, h5, h6, ul, ol, table, section, article, blockquote, pre';

/** Browsers say which elements stood on a line of their own that others have beside words, and next to which words would stick. */
function keepLines(pasted: HTMLElement): void {
  for (const element of pasted.querySelectorAll<HTMLElement>('[style*="display"]')) {
    const isLine = /^(?:block|flex|grid|table)$/.test(element.style.display);
    const isLast = !element.nextSibling || element.nextElementSibling?.matches('br');
    if (isLine && !isLast && !element.matches(`${blocks}, li, img`) && !element.querySelector(blocks))
      element.after(domUtil.createEl('br'));
  }
}

/** Leaves the words of elements that neither browsers nor the client know, which would stand apart from others. */
function dropUnknown(pasted: HTMLElement): void {
  const known = contentBlockCatalog.getBlocks().map(({ name }) => name);
  for (const element of pasted.querySelectorAll('*')) {
    const isBlock = isBlockName(element.localName);
    if (isBlock ? !known.includes(element.localName) : element instanceof HTMLUnknownElement)
      domUtil.unwrap(element);
  }
}

/** Spreadsheets copy a single cell as a table, with blanks around its number. */
function dropSingleCell(pasted: HTMLElement): void {
  const [cell, ...others] = pasted.querySelectorAll('td, th');
  if (!cell || others.length || cell.textContent?.trim() !== pasted.textContent?.trim()) return;
  if ([...pasted.querySelectorAll('img, iframe, video, hr')].some((media) => !cell.contains(media))) return;
  pasted.innerHTML = cell.innerHTML.replace(/^(?:\s|&nbsp;)+|(?:\s|&nbsp;)+$/g, '');
}

/** Text from elsewhere, which keeps its structure and emphasis and looks like the text around it otherwise. */
export function adoptMarkup(markup: string): HTMLElement {
  const pasted = parseMarkup(markup.replace(comments, ''));
  for (const sheet of pasted.querySelectorAll('style, link, meta, title')) sheet.remove();
  writeEmojis(pasted);
  dropControls(pasted);
  keepLines(pasted);
  dropUnknown(pasted);
  makeLists(pasted);
  readTableLines(pasted);
  for (const element of pasted.querySelectorAll<HTMLElement>('[style]')) {
    const { fontWeight } = element.style;
    if (element.matches('span, font')) emphasize(element);
    element.removeAttribute('style');
    if (element.matches('b, strong') && fontWeight && !isBold(fontWeight)) domUtil.unwrap(element);
  }
  for (const name of olderStyles) {
    for (const element of pasted.querySelectorAll(`[${name}]`)) element.removeAttribute(name);
  }
  for (const link of pasted.querySelectorAll('a[href]')) {
    if (footnoteLink.test(link.getAttribute('href') ?? '')) domUtil.unwrap(link);
  }
  dropNames(pasted);
  dropWidgets(pasted);
  const plain = ':is(span, a:not([href])):not([class], [id], [name]), font';
  for (const element of pasted.querySelectorAll(plain)) domUtil.unwrap(element);
  dropSingleCell(pasted);
  return pasted;
}
