import type { Editor } from 'hugerte';
import { domUtil } from '../../../core/dom/domUtil';
import { Spinner } from '../../../core/dom/Spinner';
import type { FileHandle } from '../../../core/runtime/fileHandle';
import { cssURL } from '../../../toolkit/theme/css';
import { createEndUploadButton } from '../../../toolkit/upload/EndUploadButton';
import { markPlace } from '../text/places';

/** Stands for a file that is on its way into a text. Its button gives the file up. */
export function createPlaceholder(file: FileHandle, onEnd: () => void): HTMLElement {
  const placeholder = domUtil.createEl('div', 'placeholder');
  new Spinner({ parent: placeholder }, { color: '#000' });
  const endButton = createEndUploadButton(onEnd);
  // The engine would select the placeholder, and keep a copy of it.
  endButton.addEventListener('mousedown', (event) => event.stopPropagation());
  placeholder.append(endButton);
  void showPreview(placeholder, file);
  return placeholder;
}

async function showPreview(placeholder: HTMLElement, file: FileHandle): Promise<void> {
  const preview = file.mimeType().startsWith('image/') && (await file.previewUri());
  if (!preview) return;
  placeholder.style.backgroundImage = cssURL(preview);
  placeholder.classList.add('with-image');
}

/**
 * Tells when the writer deletes a placeholder, until the returned function is called. An undo takes it away, too, but is
 * about something else, so it comes back.
 */
export function watchPlaceholder(editor: Editor, placeholder: HTMLElement, onDelete: () => void): () => void {
  const stay = () => {
    if (!placeholder.isConnected) editor.undoManager.ignore(() => markPlace(editor, placeholder));
  };
  const look = () => {
    if (!placeholder.isConnected) onDelete();
  };
  editor.on('Undo Redo WidgetDrawn', stay);
  editor.on('input keyup', look);
  return () => {
    editor.off('Undo Redo WidgetDrawn', stay);
    editor.off('input keyup', look);
  };
}
