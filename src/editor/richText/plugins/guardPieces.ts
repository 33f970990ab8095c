import { confirmRemoval } from '../text/confirmRemoval';
import { isBehindPlace } from '../text/HeldPlaces';
import { findArea, findNeighbour, findPiece, isEmptyLine, leavePiece, PLACE } from '../text/places';
import { isSpareLine } from '../text/spareLines';
import type { Plugin } from './Plugin';

/** Goes like a word. */
export const inline = 'mention-block';

/** Commands that put something in the place of the selection. */
export const inserting = /^(mceInsert|InsertHorizontalRule|mceTablePaste)/i;

/** Keeps widgets, galleries and other pieces from being lost by a key or a command. */
export const guardPieces: Plugin = ({ editor, text }) => {
  /** A copy of what is between the caret and that end of an element to which a key goes. */
  const copyRest = (key: string, element: Element) => {
    const caret = editor.selection.getRng();
    const rest = editor.dom.createRng();
    rest.selectNodeContents(element);
    if (key === 'Delete') rest.setStart(caret.endContainer, caret.endOffset);
    else rest.setEnd(caret.startContainer, caret.startOffset);
    const copy = editor.dom.create('div');
    copy.append(rest.cloneContents());
    return copy;
  };

  /** What a key would remove: the selected piece, or the one beside the caret. */
  const findDoomed = (key: string) => {
    const node = editor.selection.getNode();
    const side = key === 'Delete' ? 'next' : 'previous';
    const isNoLine =
      node.hasAttribute('data-mce-caret') || isSpareLine(node) || (isBehindPlace(node) && isEmptyLine(node));
    if (isNoLine) return findPiece(node[`${side}ElementSibling`]);
    const caret = editor.selection.getRng();
    const beside = findPiece(node) ?? findNeighbour(caret, `${side}Sibling`);
    if (beside || key !== 'Delete' || !findNeighbour(caret, 'previousSibling')) return beside;
    // Right behind a file, the engine would take away what stands below, and not select it first.
    let line: Element | null = node;
    while (line && !line.nextElementSibling && line !== findArea(editor, node)) line = line.parentElement;
    return line && isEmptyLine(copyRest(key, line)) ? findPiece(line.nextElementSibling) : null;
  };

  /** Between pieces, a key takes an empty line away and not what is beside it. */
  const removeEmptyLine = (key: string) => {
    const line = editor.selection.getNode();
    const neighbour = key === 'Delete' ? line.nextElementSibling : line.previousElementSibling;
    const piece = neighbour && findPiece(neighbour);
    const isLine =
      line.matches(':is(p, h1, h2, h3):not([data-mce-caret])') && !isSpareLine(line) && !isBehindPlace(line);
    if (!piece || !isLine || !isEmptyLine(line)) return false;
    text.change(() => {
      const { nextElementSibling: below } = line;
      line.remove();
      // What is on its way keeps people writing behind it.
      if (piece.hasAttribute(PLACE) && below) editor.selection.setCursorLocation(below, 0);
      else editor.selection.select(piece);
    });
    return true;
  };

  /** Whether nothing is left to remove in a text inside a widget; the key would go on outside of it. */
  const isAtEdge = (key: string) => {
    const caret = editor.selection.getRng();
    const area = findArea(editor, caret.startContainer);
    if (!caret.collapsed || area === editor.getBody()) return false;
    const line = copyRest(key, area);
    // At the beginning of a list, the key ends the list.
    const isLast = line.childElementCount < 2 && isEmptyLine(line);
    return isLast && (key === 'Delete' || !line.querySelector('li'));
  };

  editor.on('keydown', (event) => {
    /** The engine's lists would act on the key nevertheless. */
    const take = () => {
      event.preventDefault();
      event.stopImmediatePropagation();
    };
    if (event.key === 'Backspace' || event.key === 'Delete') {
      if (isAtEdge(event.key) || removeEmptyLine(event.key)) return take();
      const piece = findDoomed(event.key);
      // A file on its way is given up only when it is selected, not by one key too many in the line behind it.
      if (piece?.hasAttribute(PLACE)) {
        take();
        const isSelected = findPiece(editor.selection.getNode()) === piece;
        if (isSelected) piece.querySelector<HTMLElement>('.end-upload')?.click();
        return;
      }
      if (!piece || piece.matches(inline)) return;
      take();
      void confirmRemoval(text, piece);
    } else if (event.key === 'Enter') {
      const selected = editor.selection.getNode();
      const piece = findPiece(selected) ?? selected.closest('img');
      if (!piece) return;
      take();
      text.change(() => leavePiece(editor, true, piece));
    }
  });

  editor.on('BeforeExecCommand', ({ command }) => {
    if (inserting.test(command)) editor.undoManager.ignore(() => leavePiece(editor, /table/i.test(command)));
  });
};
