import type { Editor } from 'hugerte';
import { STORED_EMPTY } from './emptyLines';
import { findPiece, isEmptyLine } from './places';

/** On lines that wait for words behind a widget or the like, and are stored only with something in them. */
export const SPARE = 'data-spare-line';

/** Puts the caret into a line behind an element that can't be written in. */
export function goToLineBehind(editor: Editor, element: Element): void {
  let next = element.nextElementSibling;
  while (next?.hasAttribute('data-mce-bogus')) next = next.nextElementSibling;
  let line = next?.matches('p') && isEmptyLine(next) ? next : undefined;
  if (!line) {
    line = editor.dom.create('p', { [SPARE]: 'true' }, '<br data-mce-bogus="1">');
    element.after(line);
  }
  editor.selection.setCursorLocation(line, 0);
}

/** A step back can take the caret's line away. In the widget beside it, keys would do nothing. */
export function stayOutOfPieces(editor: Editor): void {
  editor.on('Undo Redo', () => {
    const { collapsed, startContainer } = editor.selection.getRng();
    const piece = findPiece(startContainer);
    if (!collapsed || !piece || !editor.dom.isBlock(piece)) return;
    editor.undoManager.ignore(() => goToLineBehind(editor, piece));
  });
}

const lines = `p, h1, h2, h3, h4, h5, h6, li, td, th, pre, div:not([${STORED_EMPTY}])`;

/** Cells, entries and boxes may begin with lines of their own. */
function findInnerLine(line: Element): Element {
  const isBlank = (node: Node) => node.nodeType === Node.TEXT_NODE && !node.textContent?.trim();
  const first = [...line.childNodes].find((node) => !isBlank(node)) as Element | undefined;
  return first?.matches?.(`${lines}, ul, ol, table, tbody, tr, blockquote`) ? findInnerLine(first) : line;
}

/** Puts the caret into the first line. Before what a text may begin with, keys would do nothing, or take it away. */
export function goToFirstLine(editor: Editor): void {
  const { lastElementChild: last } = editor.getBody();
  if (!last) return;
  const isInPiece = (line: Element) => line.closest('[contenteditable="false"]');
  const line = [...editor.getBody().querySelectorAll(lines)].find((element) => !isInPiece(element));
  if (!line) goToLineBehind(editor, last);
  else {
    editor.selection.setCursorLocation(findInnerLine(line), 0);
    editor.selection.normalize();
  }
}

/** Takes the lines that are still empty out of a copy that will be stored. */
export function dropSpareLines(text: ParentNode): void {
  for (const line of text.querySelectorAll(`[${SPARE}]`)) {
    if (isEmptyLine(line)) line.remove();
    else line.removeAttribute(SPARE);
  }
}

export const isSpareLine = (line: Element) => line.hasAttribute(SPARE) && isEmptyLine(line);

/** Who presses Enter in such a line wants it and the new one, to which the engine copies its attributes. */
export function keepWantedLines(editor: Editor): void {
  editor.on('NewBlock', ({ newBlock }) => {
    for (const line of [newBlock.previousElementSibling, newBlock, newBlock.nextElementSibling]) {
      line?.removeAttribute(SPARE);
      line?.removeAttribute(STORED_EMPTY);
    }
    // The engine goes into the file or mention that the new line begins with.
    const piece = findPiece(editor.selection.getRng().startContainer);
    if (!piece || !newBlock.contains(piece)) return;
    const place = editor.dom.createRng();
    place.setStartBefore(piece);
    editor.selection.setRng(place);
  });
}

const format = 'Bold|Italic|Underline|Strikethrough|mceToggleFormat|mceApplyTextcolor';
/** Commands that prepare the caret's line for what will be written. */
const lineCommands = new RegExp(`^(?:mceBlockQuote|Justify|Indent|Insert(?:Uno|O)rderedList|${format})`, 'i');

const findCaretPlace = (editor: Editor) => editor.selection.getNode().closest('[data-mce-caret]');

function makeReal(editor: Editor, place: Element | null): void {
  if (!place) return;
  for (const name of ['data-mce-caret', 'data-mce-bogus', 'data-mce-style', 'style']) {
    place.removeAttribute(name);
  }
  // Takes away the caret that the engine has drawn.
  editor.selection.setRng(editor.selection.getRng());
}

/** Makes sure that the caret is in a line where it stands beside a widget, table or the like. */
export function makeLineReal(editor: Editor): void {
  makeReal(editor, findCaretPlace(editor));
  // Keys can also lead the caret between a table or line and what is beside it, where there is no place for words.
  const range = editor.selection.getRng();
  const { startContainer: parent, startOffset: end } = range;
  const isInGap = [end - 1, end].some((index) => editor.dom.is(parent.childNodes[index], 'table, hr'));
  if (!range.collapsed || !isInGap) return;
  const line = editor.dom.create('p', {}, '<br data-mce-bogus="1">');
  range.insertNode(line);
  editor.selection.setCursorLocation(line, 0);
}

/**
 * Beside a widget, table or the like, the engine has a place for the caret that isn't stored. It makes a line of it after a
 * key. Emojis and dictation come without keys, and what is to become a quote, bold or centered needs the line before.
 */
export function makeLinesReal(editor: Editor): void {
  editor.on('BeforeExecCommand', ({ command }) => {
    if (lineCommands.test(command)) editor.undoManager.ignore(() => makeLineReal(editor));
  });
  editor.on('input', () => {
    const place = findCaretPlace(editor);
    if (place?.textContent) makeReal(editor, place);
  });
}
