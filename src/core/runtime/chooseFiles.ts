import type { FileRequest } from './Runtime';
import { WebFileHandle } from './WebFileHandle';

/** Opens the browser's file chooser. It calls back when something was chosen, and not at all otherwise. */
export function chooseFiles(
  { type, multiple }: FileRequest & { multiple: boolean },
  onChoose: (files: WebFileHandle[]) => void,
): void {
  const input = document.createElement('input');
  input.type = 'file';
  input.multiple = multiple;
  input.hidden = true;
  if (type === 'image' || type === 'video') input.accept = `${type}/*`;
  input.addEventListener('cancel', () => input.remove());
  input.addEventListener('change', () => {
    input.remove();
    const files = Array.from(input.files ?? [], (file) => new WebFileHandle(file, file.name));
    if (files.length) onChoose(files);
  });
  // Some browsers forget a chooser whose input is not on the page.
  document.body.append(input);
  input.click();
}
