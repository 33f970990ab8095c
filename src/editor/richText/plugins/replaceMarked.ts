import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

/**
 * Joins the lines that are marked together before something comes in the place of the marked words. Browsers would give the
 * words behind them the looks of the line they had, and so would store sizes and colours that nobody has chosen.
 */
export const replaceMarked: Plugin = ({ editor }) => {
  const findLine = (node: Node) => editor.dom.getParent(node, editor.dom.isBlock);

  /** Leaves a letter marked, which keeps the spaces around it apart. */
  const joinMarkedLines = () => {
    const marked = editor.selection.getRng().cloneRange();
    const ends = [marked.startContainer, marked.endContainer];
    const [first, last] = ends.map(findLine);
    const isInTable = editor.dom.getParent(marked.commonAncestorContainer, 'table');
    if (!last || last === first || isInTable || ends.some(findPiece)) return false;
    const rest = marked.cloneRange();
    rest.collapse(false);
    rest.setEnd(last, last.childNodes.length);
    if (!rest.toString()) return false;

    editor.undoManager.add();
    editor.undoManager.ignore(() => {
      const letter = editor.getDoc().createTextNode('x');
      marked.insertNode(letter);
      marked.setStartAfter(letter);
      editor.selection.setRng(marked);
      editor.execCommand('Delete');
      const caret = editor.selection.getRng().cloneRange();
      caret.setStart(caret.startContainer, caret.startOffset - 1);
      editor.selection.setRng(caret);
    });
    return true;
  };

  editor.on('beforeinput', (event) => {
    if (event.inputType !== 'insertText' || !joinMarkedLines()) return;
    event.preventDefault();
    editor.getDoc().execCommand('insertText', false, event.data ?? '');
  });
  editor.on('BeforeExecCommand', ({ command }) => {
    if (command !== 'mceInsertContent' || !joinMarkedLines()) return;
    editor.selection.getRng().deleteContents();
    // Otherwise this would be a step of the history.
    editor.undoManager.typing = false;
  });
};
