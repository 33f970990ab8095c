import { domUtil } from '../../../core/dom/domUtil';
import { Spinner } from '../../../core/dom/Spinner';
import type { FileHandle } from '../../../core/runtime/fileHandle';
import { cssURL } from '../../../toolkit/theme/css';
import { createEndUploadButton } from '../../../toolkit/upload/EndUploadButton';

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
