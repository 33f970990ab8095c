import { findPiece, isEmptyLine } from '../text/places';
import type { Plugin } from './Plugin';

/** Moves words, pictures, tables and quotes as they are. A browser would write their sizes and colours into them. */
export const drags: Plugin = ({ editor, text }) => {
  let dragged: { range: Range; markup: string; hasWords: boolean } | undefined;

  editor.on('dragstart', (event) => {
    const { selection } = editor;
    const target = event.target as Element;
    // People take a picture without a click on it before.
    const isMarked = !selection.isCollapsed() && selection.getRng().intersectsNode(target);
    if (!isMarked && target.nodeName === 'IMG') selection.select(target);
    // The engine moves widgets and the like itself.
    const markup =
      !selection.isCollapsed() &&
      !findPiece(selection.getNode()) &&
      selection.getContent({ contextual: true });
    const range = selection.getRng().cloneRange();
    dragged = markup ? { range, markup, hasWords: Boolean(range.toString().trim()) } : undefined;
  });
  editor.on('dragend', () => {
    dragged = undefined;
  });

  const take = ({ range, hasWords }: NonNullable<typeof dragged>) => {
    editor.selection.setRng(range);
    editor.execCommand('Delete');
    // A picture leaves no empty line behind.
    const line = !hasWords && editor.selection.getNode().closest('p:not(:only-child)');
    if (line && isEmptyLine(line)) line.remove();
  };
  const drop = (event: DragEvent) => {
    if (!dragged) return;
    event.preventDefault();
    // Browsers add a dragged picture as a file, which would be uploaded as another one.
    event.stopImmediatePropagation();
    const source = dragged;
    const { selection } = editor;
    selection.placeCaretAt(event.clientX, event.clientY);
    const { startContainer, startOffset } = selection.getRng();
    if (findPiece(startContainer) || source.range.isPointInRange(startContainer, startOffset)) {
      selection.setRng(source.range);
      return;
    }
    text.change(() => {
      const place = selection.getBookmark();
      // With its file, the drop effect of a picture is always "copy".
      if (!event.ctrlKey && !event.altKey) take(source);
      selection.moveToBookmark(place);
      editor.insertContent(source.markup);
    });
  };
  // Before the engine, which leaves such a drop to the browser.
  editor.on('drop', drop, true);
};
