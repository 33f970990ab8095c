import type { Editor } from 'hugerte';
import { randomText } from '../../../core/util/randomText';
import { findArea, findPiece, holders, isEmptyLine, PLACE, textLines } from './places';
import { goToLineBehind, isSpareLine, makeLineReal, SPARE } from './spareLines';

/**
 * On the line behind a place, in which people write on: what it was before. The text is to be the same again if nothing
 * comes: the second half of a line, words that stood in a cell or entry without a paragraph, an empty line, or nothing.
 */
const FORMER = 'data-former-line';
type Former = 'half' | 'loose' | 'empty' | 'none';

const BREAK = '<br data-mce-bogus="1">';

/** Whether a line waits for what comes before it, and for words. */
export const isBehindPlace = (line: Element) => line.hasAttribute(FORMER);

function findLineBehind(place: Element): Element | undefined {
  let line = place.nextElementSibling;
  while (line?.hasAttribute(PLACE)) line = line.nextElementSibling;
  return line?.hasAttribute(FORMER) ? line : undefined;
}

/** Takes away a place for which nothing comes. */
function closePlace(place: Element): void {
  const line = findLineBehind(place);
  const before = place.previousElementSibling;
  const isLast = !before?.hasAttribute(PLACE) && place.nextElementSibling === line;
  place.remove();
  if (!line || !isLast) return;
  const former = line.getAttribute(FORMER) as Former;
  line.removeAttribute(FORMER);
  const isEmpty = isEmptyLine(line);
  const { parentElement: holder } = line;
  if (former === 'empty') line.removeAttribute(SPARE);
  else if (former === 'loose') line.replaceWith(...(isEmpty ? [] : line.childNodes));
  else if (isEmpty) line.remove();
  else if (former === 'half' && before?.matches(textLines)) {
    before.append(...line.childNodes);
    line.remove();
  }
  if (holder && !holder.hasChildNodes()) holder.innerHTML = BREAK;
}

/** Gives a copy of the text, which will be stored, the lines that it would have without the places. */
export function closePlaces(text: ParentNode): void {
  for (const place of text.querySelectorAll(`[${PLACE}]`)) closePlace(place);
  for (const line of text.querySelectorAll(`[${FORMER}]`)) line.removeAttribute(FORMER);
}

/** Words up to the next block that stand in a cell or entry without a paragraph. */
function selectLooseWords(editor: Editor, holder: Element, words: Range): void {
  const { startContainer, startOffset } = words;
  let next: Node | null = startContainer === holder ? holder.childNodes[startOffset] : startContainer;
  while (next && next.parentNode !== holder) next = next.parentNode;
  while (next && !editor.dom.isBlock(next)) next = next.nextSibling;
  if (next) words.setEndBefore(next);
  else words.setEnd(holder, holder.childNodes.length);
}

/**
 * Places in a text for what is on its way. Each is a box between two lines, where no key that is meant for a line takes it
 * away, and people write on in the line behind it. The history has the places, too, but a text is stored without them.
 */
export class HeldPlaces {
  private readonly places = new Map<string, HTMLElement>();
  /** The line behind the newest place, until Enter is pressed. */
  private newLine?: Element;

  constructor(private readonly editor: Editor) {
    // Enter right after a choice asks for the line that is there already. In a list, it leads to the next entry.
    editor.on('keydown', (event) => {
      if (event.key !== 'Enter') return;
      const line = this.newLine;
      this.newLine = undefined;
      if (!line?.contains(editor.selection.getNode()) || !isSpareLine(line) || line.matches('li > *')) return;
      event.preventDefault();
    });
    editor.on('Undo Redo WidgetDrawn NewBlock', () => editor.undoManager.ignore(() => this.restore()));
  }

  /** Makes a place where the caret is or, for what is wide, behind the list, table or quote around it. */
  open(content: HTMLElement, isWide: boolean): HTMLElement {
    const { dom, undoManager } = this.editor;
    const name = randomText(8);
    // Without the break, the engine takes an entry or cell for empty.
    const place = dom.create('div', { [PLACE]: name, contenteditable: 'false' }, '<wbr>');
    content.setAttribute('data-mce-bogus', 'all');
    place.append(content);
    undoManager.add();
    undoManager.ignore(() => this.put(place, isWide));
    this.newLine = this.editor.selection.getNode();
    this.places.set(name, place);
    // The last step of the history gets the place, too, so that an undo of the next words leads there.
    this.editor.once('BeforeAddUndo', (event) => {
      const { type, content, fragments } = event.level;
      if (event.lastLevel) Object.assign(event.lastLevel, { type, content, fragments });
      event.preventDefault();
    });
    undoManager.add();
    // The next words are a step of their own, and its undo leads back here.
    undoManager.typing = false;
    return place;
  }

  isDeleted(place: HTMLElement): boolean {
    return !place.isConnected && this.isOpen(place);
  }

  /** Puts blocks in a place, or nothing. */
  fill(place: HTMLElement, blocks: Element[]): void {
    if (blocks.length && !place.isConnected) this.put(place, false);
    this.places.delete(place.getAttribute(PLACE) as string);
    if (!blocks.length) this.close(place);
    else {
      const line = findLineBehind(place);
      line?.removeAttribute(FORMER);
      // Who has pressed Enter there writes in the next entry.
      if (line?.matches('li > *') && isEmptyLine(line)) line.setAttribute(SPARE, 'true');
      const isSelected = findPiece(this.editor.selection.getNode()) === place;
      place.replaceWith(...blocks);
      if (isSelected) goToLineBehind(this.editor, blocks[blocks.length - 1]);
    }
  }

  /** For another text, such as that of another language. */
  leave(): void {
    this.places.clear();
  }

  private isOpen(place: Element): boolean {
    return this.places.get(place.getAttribute(PLACE) as string) === place;
  }

  /** A step of the history brings copies of the places, also of those that are no more, and Enter copies attributes. */
  private restore(): void {
    const { dom } = this.editor;
    for (const copy of dom.select(`[${PLACE}]`)) {
      const place = this.places.get(copy.getAttribute(PLACE) as string);
      if (!place) this.close(copy);
      else if (place !== copy) copy.replaceWith(place);
    }
    for (const place of this.places.values()) if (!place.isConnected) this.put(place, false);
    for (const line of dom.select(`[${FORMER}]`)) {
      if (!line.previousElementSibling?.hasAttribute(PLACE)) line.removeAttribute(FORMER);
    }
  }

  private put(place: HTMLElement, isWide: boolean): void {
    const { dom, selection } = this.editor;
    makeLineReal(this.editor);
    const piece = findPiece(selection.getNode());
    const rest = selection.getRng().cloneRange();
    rest.collapse(false);
    const area = findArea(this.editor, rest.startContainer);
    const line = dom.getParent<Element>(rest.startContainer, dom.isBlock) ?? area;
    const isLine = line.matches(textLines);
    const holder = (isLine && line.parentElement) || line;
    if (piece) this.putBehind(place, piece.closest(textLines) ?? piece);
    else if (holder !== area && (isWide || !holder.matches(holders))) {
      let whole = holder;
      while (whole.parentElement && whole.parentElement !== area) whole = whole.parentElement;
      this.putBehind(place, whole);
    } else if (isLine) this.partLine(place, line, rest);
    else {
      selectLooseWords(this.editor, line, rest);
      const next = dom.create('p');
      next.append(rest.extractContents());
      const isBehindWords = isEmptyLine(next) && !isEmptyLine(line);
      rest.insertNode(next);
      next.before(place);
      this.goOn(next, isBehindWords ? 'none' : 'loose');
    }
  }

  private putBehind(place: HTMLElement, element: Element): void {
    element.after(place);
    goToLineBehind(this.editor, place);
  }

  private partLine(place: HTMLElement, line: Element, rest: Range): void {
    const isBlank = (part: Range) => {
      const copy = document.createElement('div');
      copy.append(part.cloneContents());
      return isEmptyLine(copy);
    };
    const before = rest.cloneRange();
    before.setStart(line, 0);
    if (isBlank(before)) {
      line.before(place);
      const isOwn = isEmptyLine(line) && !line.hasAttribute(SPARE);
      this.goOn(line, isOwn ? 'empty' : undefined);
      return;
    }
    rest.setEnd(line, line.childNodes.length);
    const next = isBlank(rest) ? this.editor.dom.create('p') : (line.cloneNode(false) as Element);
    next.removeAttribute('id');
    next.append(rest.extractContents());
    line.after(place, next);
    this.goOn(next, isEmptyLine(next) ? 'none' : 'half');
  }

  private goOn(line: Element, former?: Former): void {
    if (former) line.setAttribute(FORMER, former);
    if (isEmptyLine(line)) {
      line.innerHTML = BREAK;
      line.setAttribute(SPARE, 'true');
    }
    // Not into its words, or Enter would lead them along to the next line.
    this.editor.selection.setCursorLocation(line, 0);
  }

  private close(place: Element): void {
    const { selection } = this.editor;
    const line = findLineBehind(place);
    const caret = selection.getRng();
    const isBehind = caret.startContainer === line && !caret.startOffset;
    // Who gives a file up goes on there, also when the words behind it join the line before.
    if (line && (isBehind || findPiece(selection.getNode()) === place)) {
      selection.select(line, true);
      selection.collapse(true);
    }
    const { startContainer, startOffset } = selection.getRng();
    const before = place.previousSibling;
    closePlace(place);
    if (startContainer.isConnected) selection.setCursorLocation(startContainer, startOffset);
    else if (before) {
      selection.select(before, true);
      selection.collapse(false);
    }
  }
}
