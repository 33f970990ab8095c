import type { Editor } from 'hugerte';
import { editorAttributes } from '../../../content/widgets/editor/editorAttributes';

const EDITABLE = 'contenteditable';
/** On the boxes that keep a place for what is on its way. */
export const PLACE = 'data-place';

/** Nodes of the engine's frame are of other classes than those of the page. */
const isElement = (node: Node | null): node is Element => node?.nodeType === Node.ELEMENT_NODE;
const toElement = (node: Node | null) => (isElement(node) ? node : node?.parentElement);

/** The area that a node can be written in: the whole text, or a text inside a widget or block. */
export function findArea(editor: Editor, node: Node | null): HTMLElement {
  return toElement(node)?.closest<HTMLElement>(`[${EDITABLE}="true"]`) ?? editor.getBody();
}

/** The piece around a node that can only be moved and removed as a whole, such as a widget or gallery. */
export function findPiece(node: Node | null): HTMLElement | null {
  let piece: HTMLElement | null = null;
  let marked = toElement(node)?.closest<HTMLElement>(`[${EDITABLE}]`);
  while (marked?.getAttribute(EDITABLE) === 'false') {
    piece = marked;
    marked = marked.parentElement?.closest<HTMLElement>(`[${EDITABLE}]`);
  }
  return piece;
}

const isText = (node: Node | null): node is Text => node?.nodeType === Node.TEXT_NODE;
/** The engine leaves such characters beside pieces, as a place for the caret. */
const isBlank = (words: string) => !words.replaceAll('\uFEFF', '');

/** What words within a line stand in. */
export const formats = 'a, b, code, del, em, font, i, ins, s, small, span, strike, strong, sub, sup, u';

/** The piece right beside the caret in its line, such as the card of a file. */
export function findNeighbour(
  { collapsed, startContainer, startOffset }: Range,
  side: 'previousSibling' | 'nextSibling',
): Element | null {
  if (!collapsed) return null;
  const isNext = side === 'nextSibling';
  let node: Node | null = startContainer.childNodes[isNext ? startOffset : startOffset - 1] ?? null;
  if (isText(startContainer)) {
    const { data } = startContainer;
    if (!isBlank(isNext ? data.slice(startOffset) : data.slice(0, startOffset))) return null;
    node = startContainer[side];
  }
  let place = toElement(startContainer);
  while (true) {
    while (isText(node) && isBlank(node.data)) node = node[side];
    // Such as the engine's note that the next words are bold.
    if (node || !place?.matches(formats)) break;
    node = place[side];
    place = place.parentElement;
  }
  return isElement(node) && node.getAttribute(EDITABLE) === 'false' ? node : null;
}

/** The words of the caret's line that stand before what is selected, and those behind it. */
export function readWordsBeside(editor: Editor): { before: string; after: string } {
  const range = editor.selection.getRng();
  const find = (node: Node) => editor.dom.getParent(node, editor.dom.isBlock);
  const [first, last] = [find(range.startContainer), find(range.endContainer)];
  // Between lines, such as before a table.
  if (!first || !last) return { before: '', after: '' };
  const [before, after] = [range.cloneRange(), range.cloneRange()];
  before.setStart(first, 0);
  before.setEnd(range.startContainer, range.startOffset);
  after.setStart(range.endContainer, range.endOffset);
  after.setEnd(last, last.childNodes.length);
  const read = (part: Range) => part.toString().replace(/[\s\uFEFF]/g, '');
  return { before: read(before), after: read(after) };
}

/** Whether an element shows nothing but the place for a caret. */
export function isEmptyLine(element: Element): boolean {
  const isBlank = !element.textContent?.replace(/[\s\uFEFF]/g, '');
  return isBlank && !element.querySelector(`img, iframe, video, hr, table, [${EDITABLE}]`);
}

/**
 * Puts an element where the caret is, which keeps the place while people write on. What is selected as a whole stays, and
 * the place is behind it.
 */
export function markPlace(editor: Editor, mark: HTMLElement): void {
  const selected = findPiece(editor.selection.getNode());
  if (selected) {
    selected.after(mark);
    return;
  }
  const caret = editor.selection.getRng().cloneRange();
  caret.collapse(false);
  caret.insertNode(mark);
}

/** What is one line of words. */
export const textLines = 'p, h1, h2, h3, h4, h5, h6';
/** What can hold paragraphs of its own. */
export const holders = 'td, th, li, dd, blockquote, div';
/** What stays whole when something is put into its middle. */
const wholes = 'ul, ol, dl, table, pre, blockquote, div, figure';

/** Pictures, files and videos stand beside words; what is as wide as the text stands behind lists, tables and quotes. */
const fitsBesideWords = (block: Element) =>
  block.matches(`p, div.video, [${editorAttributes.src}$=".VideoBlock"]`);

/** What the blocks are put into, and the part of it in which the mark is. */
function findLine(editor: Editor, blocks: Element[], mark: Element): { holder: Element; line: Element } {
  const area = findArea(editor, mark.parentElement);
  const nearest = blocks.every(fitsBesideWords) ? mark.parentElement?.closest(holders) : undefined;
  const holder = nearest && area.contains(nearest) ? nearest : area;
  let line = mark;
  while (line.parentElement && line.parentElement !== holder) line = line.parentElement;
  return { holder, line };
}

/**
 * Puts paragraphs, widgets and the like in the place of a mark, between paragraphs: one with the mark in its middle makes
 * room, an empty one goes.
 */
export function insertBlocks(editor: Editor, blocks: Element[], mark: Element): void {
  const { holder, line } = findLine(editor, blocks, mark);
  if (line !== mark && !line.matches(wholes)) {
    const rest = line.cloneNode(false) as Element;
    rest.removeAttribute('id');
    const range = editor.dom.createRng();
    range.setStartAfter(mark);
    range.setEnd(line, line.childNodes.length);
    rest.append(range.extractContents());
    if (!isEmptyLine(rest)) line.after(rest);
  }
  line.after(...blocks);
  mark.remove();
  if (line !== mark && isEmptyLine(line)) line.remove();
  // Held the line open for the caret.
  for (const end of [holder.firstChild, holder.lastChild]) if (end?.nodeName === 'BR') end.remove();
}

/** Puts the caret into a new line beside what is selected as a whole, if anything is, so that nothing takes its place. */
export function leavePiece(
  editor: Editor,
  isAbove = false,
  piece: Element | null = findPiece(editor.selection.getNode()),
): HTMLElement | undefined {
  if (!piece) return undefined;
  const line = editor.dom.create('p', {}, '<br data-mce-bogus="1">');
  // Cards of files stand in lines.
  const place = piece.closest('p, h1, h2, h3, h4, h5, h6') ?? piece;
  if (isAbove) place.before(line);
  else place.after(line);
  editor.selection.setCursorLocation(line, 0);
  return line;
}

/** Leads into a text within a widget, such as a column. */
export function goInto(editor: Editor, area: HTMLElement): void {
  editor.focus();
  // It gets its first line with the focus.
  area.focus();
  editor.selection.setCursorLocation(area.firstElementChild ?? area, 0);
}
