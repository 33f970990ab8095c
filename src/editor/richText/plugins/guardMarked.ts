import { confirmRemoval } from '../text/confirmRemoval';
import { findArea, findPiece, PLACE } from '../text/places';
import { inline, inserting } from './guardPieces';
import type { Plugin } from './Plugin';

/** Asks before widgets and other pieces go that are marked together with words. To cut them is no loss. */
export const guardMarked: Plugin = ({ editor, text }) => {
  const find = () => {
    const range = editor.selection.getRng();
    if (range.collapsed || findPiece(editor.selection.getNode())) return undefined;
    const area = findArea(editor, range.commonAncestorContainer);
    return [...area.querySelectorAll('[contenteditable="false"]')].find(
      (piece) =>
        piece.parentElement?.closest('[contenteditable]') === area &&
        !piece.matches(`${inline}, [data-mce-bogus], [${PLACE}]`) &&
        range.intersectsNode(piece),
    );
  };

  /** Removes all that is marked, which may begin or end within a piece. */
  const remove = (range: Range) => {
    const [first, last] = [findPiece(range.startContainer), findPiece(range.endContainer)];
    if (first) range.setStartBefore(first);
    if (last) range.setEndAfter(last);
    editor.selection.setRng(range);
    editor.execCommand('Delete');
  };

  /** Holds back what would remove a marked piece, until its writer agrees. */
  const guard = (event: Event, goOn?: () => void) => {
    const marked = find();
    if (!marked) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    const range = editor.selection.getRng().cloneRange();
    void confirmRemoval(text, marked, () => {
      remove(range);
      goOn?.();
    });
  };

  editor.on('keydown', (event) => {
    if (['Backspace', 'Delete', 'Enter'].includes(event.key)) guard(event);
  });
  editor.on('beforeinput', (event) => {
    if (event.cancelable && event.inputType.startsWith('insert')) guard(event);
  });
  /** What can't be held back comes behind all that is marked. */
  const goBehind = () => {
    if (find()) editor.selection.collapse(false);
  };
  // What an input method writes.
  editor.on('compositionstart', goBehind);
  editor.on('BeforeExecCommand', ({ command }) => {
    if (inserting.test(command)) goBehind();
  });
  const guardPaste = (event: ClipboardEvent) => {
    if (!find()) return;
    // Browsers forget it with the event.
    const clipboardData = new DataTransfer();
    for (const type of event.clipboardData?.types ?? [])
      clipboardData.setData(type, event.clipboardData?.getData(type) ?? '');
    guard(event, () => {
      const paste = new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true });
      editor.getBody().dispatchEvent(paste);
    });
  };
  editor.on('paste', guardPaste, true);
};
