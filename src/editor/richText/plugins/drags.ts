import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

/** Moves words, tables and quotes as they are. A browser would write their sizes and colours into them. */
export const drags: Plugin = ({ editor, text }) => {
  let dragged: { range: Range; markup: string } | undefined;

  editor.on('dragstart', () => {
    const { selection } = editor;
    // The engine moves widgets and the like itself.
    const isText = !selection.isCollapsed() && !findPiece(selection.getNode());
    const markup = isText && selection.getContent({ contextual: true });
    dragged = markup ? { range: selection.getRng().cloneRange(), markup } : undefined;
  });
  editor.on('dragend', () => {
    dragged = undefined;
  });
  const drop = (event: DragEvent) => {
    if (!dragged) return;
    event.preventDefault();
    const { range, markup } = dragged;
    const { selection } = editor;
    selection.placeCaretAt(event.clientX, event.clientY);
    const { startContainer, startOffset } = selection.getRng();
    if (findPiece(startContainer) || range.isPointInRange(startContainer, startOffset)) {
      selection.setRng(range);
      return;
    }
    text.change(() => {
      const place = selection.getBookmark();
      if (event.dataTransfer?.dropEffect !== 'copy') {
        selection.setRng(range);
        editor.execCommand('Delete');
      }
      selection.moveToBookmark(place);
      editor.insertContent(markup);
    });
  };
  // Before the engine, which leaves such a drop to the browser.
  editor.on('drop', drop, true);
};
