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

/**
 * An undo by keys leads the caret back to where the writing began. The engine would take the place at which the first key
 * of the shortcut was pressed, which lies in other words by then.
 */
export function keepCaretOfUndo(editor: Editor): void {
  const endTyping = ({ key }: KeyboardEvent) => {
    if ((key === 'Control' || key === 'Meta') && editor.undoManager.typing) editor.undoManager.add();
  };
  editor.on('keydown', endTyping, true);
}
