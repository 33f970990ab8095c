/*
 * Keeps the preview of one file in a holder element and marks the holder and the area around it
 * with classes. Each change goes through show, which clears away the earlier preview and its
 * address before it builds the next. A picture's address comes later, by a promise, so showPicture
 * compares the file it began with to the current one before it uses the address.
 */
import { domUtil } from '../../core/dom/domUtil';
import { NativeFileHandle } from '../../core/runtime/NativeFileHandle';
import { WebFileHandle } from '../../core/runtime/WebFileHandle';
import { i18n } from '../../core/texts/i18n';
import { cssURL } from '../../toolkit/theme/css';
import { createRemoveButton } from './createComposeArea';
import type { Draft } from './drafts';

const getAddress = (file: NonNullable<Draft['file']>) =>
  (file instanceof File ? new WebFileHandle(file, file.name) : new NativeFileHandle(file)).previewUri();

/** Shows the file that goes with a message: a picture as it is, others by their names. */
export class FilePreview {
  private file: Draft['file'] = null;
  private preview?: HTMLElement;
  private address?: string | null;

  constructor(
    private readonly area: HTMLElement,
    private readonly holder: HTMLElement,
  ) {}

  show(file: Draft['file']): void {
    // Compared by identity: the same object again keeps its preview and asks for no second
    // address.
    if (file === this.file) return;
    this.file = file;
    this.preview?.remove();
    if (this.address) URL.revokeObjectURL(this.address);
    this.address = undefined;
    const isImage = Boolean(file?.type?.startsWith('image'));
    this.holder.classList.toggle('has-file', file !== null);
    this.area.classList.toggle('has-preview', isImage);
    this.area.classList.toggle('no-preview', file !== null && !isImage);
    if (!file) return;

    const preview = domUtil.createEl('div', 'preview', null, null, this.holder);
    this.preview = preview;
    // Not awaited, so the remove button is there before the picture is.
    if (isImage) void this.showPicture(file, preview);
    else preview.append(file instanceof File ? file.name : i18n.get('widget.chat.inbox.attachment.video'));
    preview.append(createRemoveButton());
  }

  private async showPicture(file: NonNullable<Draft['file']>, preview: HTMLElement): Promise<void> {
    const address = await getAddress(file);
    // Another file, or none, may have been shown during the wait. Nothing else holds this address
    // then, so it is freed here.
    if (this.file !== file) {
      if (address) URL.revokeObjectURL(address);
      return;
    }
    this.address = address;
    if (address) preview.style.backgroundImage = cssURL(address);
    else this.holder.classList.add('no-preview');
  }
}
