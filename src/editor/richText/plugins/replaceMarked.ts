import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

/**
 * Joins the lines that are marked together before something comes in the place of the marked words. Browsers would give the
 * words behind them the looks of the line they had, and so would store sizes and colours that nobody has chosen.
 */
export const replaceMarked: Plugin = ({ editor }) => {
  const findLine = (node: Node) => editor.dom.getParent(node, editor.dom.isBlock);

  /** Puts words in the place of what is marked, which also keeps the spaces around them apart. */
  const joinMarkedLines = (words: string) => {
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
      const node = editor.getDoc().createTextNode(words);
      marked.insertNode(node);
      marked.setStartAfter(node);
      editor.selection.setRng(marked);
      editor.execCommand('Delete');
    });
    return true;
  };

  editor.on('beforeinput', (event) => {
    const { inputType, data } = event;
    if (inputType === 'insertText' && data && joinMarkedLines(data.replaceAll(' ', '\u00a0')))
      event.preventDefault();
  });
  editor.on('BeforeExecCommand', ({ command }) => {
    if (command !== 'mceInsertContent' || !joinMarkedLines('x')) return;
    const place = editor.selection.getRng().cloneRange();
    place.setStart(place.startContainer, place.startOffset - 1);
    place.deleteContents();
    editor.selection.setRng(place);
    // Otherwise this would be a step of the history.
    editor.undoManager.typing = false;
  });
};
