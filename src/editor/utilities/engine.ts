import type { Editor } from 'hugerte';

interface Step {
  type?: string;
  fragments?: string[] | null;
  content?: string;
}

/** The markup of one step of the engine's history. */
export function getUndoLevelContent(level?: Step | null): string {
  return (level?.type === 'fragmented' ? level.fragments?.join('') : level?.content) ?? '';
}

/** Remembers the selection by marks in the text, which are never stored. */
export function createBookmark(editor: Editor): ReturnType<Editor['selection']['getBookmark']> {
  const bookmark = editor.selection.getBookmark();
  const marks = 'id' in bookmark ? editor.dom.select(`[id^="${bookmark.id}"]`) : [];
  for (const mark of marks) mark.setAttribute('data-mce-bogus', 'all');
  return bookmark;
}
