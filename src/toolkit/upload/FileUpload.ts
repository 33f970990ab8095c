import { a11yUtil } from '../../core/a11y/a11yUtil';
import { trackFileUpload } from '../../core/api/media';
import { domUtil } from '../../core/dom/domUtil';
import { guardNewScreen } from '../../core/dom/doubleClicks';
import type { ApiError } from '../../core/errors/ApiError';
import type { MediaImage, MediaRecord } from '../../core/records/media';
import { zarn } from '../../core/registry/zarn';
import { WebFileHandle } from '../../core/runtime/WebFileHandle';
import { type FileHandle, getRuntime } from '../../core/slots/runtimeSlot';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../dialog/Dialog';
import { cssURL } from '../theme/css';
import { defaultOnError, defaultOnUploadError } from '../ui/failures';
import { createUploadElements, showUploadProgress, type UploadElements } from './createUploadElements';
import {
  type CompleteFileUploadOptions,
  completeFileUploadOptions,
  type FileUploadOptions,
  getAcceptedKind,
  type UploadValue,
} from './FileUploadOptions';
import { getRefusal, storeImage, storeMedia } from './sendUpload';
import './fileUpload.css';

/** A box that takes a file by drop or click, uploads it and shows it. */
export class FileUpload {
  readonly options: CompleteFileUploadOptions;
  readonly elements: UploadElements;
  private value?: UploadValue | null;
  private upload?: AbortController;
  private isDisposed = false;

  constructor(options: FileUploadOptions = {}) {
    this.options = completeFileUploadOptions(options);
    this.elements = createUploadElements(this.options);
    this.listen();
    if (this.options.previewSrc) this.updatePreview(this.options.previewSrc);
    this.options.parent?.appendChild(this.elements.container);
  }

  /** The address of the last file or its whole record; null once it was removed. */
  getValue(): UploadValue | null | undefined {
    return this.value;
  }

  setValue(value?: UploadValue | null): void {
    this.value = value;
    this.updatePreview(this.getAddress(value));
  }

  /** Shows the picture of that address, or none. */
  updatePreview(src?: string | null): void {
    const { container, preview } = this.elements;
    if (preview instanceof HTMLImageElement) preview.src = src ?? '';
    else if (preview) preview.style.backgroundImage = src ? cssURL(src) : 'none';
    container.classList.toggle('has-file', Boolean(src));
  }

  /** Lets the user choose a file on the device. */
  requestFile(): void {
    if (this.isDisabled()) return;
    const type = getAcceptedKind(this.options.accepts);
    // Phones take their time to hand a film over.
    this.upload = new AbortController();
    const { signal } = this.upload;
    getRuntime().requestFile(type ? { type } : {}, (file) => {
      if (!signal.aborted) void this.uploadFile(file, 'click');
    });
  }

  /** Uploads the first of the dropped files. */
  dropFile(event: DragEvent): void {
    event.stopPropagation();
    // The browser would leave the page to open the file.
    event.preventDefault();
    const file = event.dataTransfer?.types.includes('Files') && event.dataTransfer.files[0];
    if (file) void this.uploadFile(new WebFileHandle(file, file.name), 'drop');
  }

  /** Checks and uploads a file; a box that is disabled, busy or disposed takes none. */
  async uploadFile(file: FileHandle, source: 'click' | 'drop'): Promise<void> {
    if (this.isDisposed || this.isDisabled()) return;
    this.upload = new AbortController();
    const endProgress = showUploadProgress(this.elements, () => this.endUpload());
    this.options.onBeforeUpload?.();
    try {
      const refusal = getRefusal(file, this.options);
      if (refusal) defaultOnError(refusal);
      else await this.send(file, source, this.upload.signal);
    } finally {
      endProgress();
      this.options.onAfterUpload?.();
    }
  }

  /** Removes the file, after a question where the options want one. */
  onRemoveFile(): void {
    const { confirmRemoval, confirmationTitle, confirmationContent } = this.options;
    if (confirmRemoval !== true) {
      this.removeFile();
      return;
    }
    new Dialog(
      {
        type: 'confirm',
        headline: confirmationTitle,
        content: confirmationContent,
        okButtonText: i18n.get('FileUpload.remove.ok'),
        okButtonClass: 'negative',
        cancelButtonText: i18n.get('FileUpload.remove.cancel'),
      },
      () => this.removeFile(),
    );
  }

  /** Gives up the file that is on its way, without a message; the box can be used again. */
  cancelCalls(): void {
    this.upload?.abort();
  }

  dispose(): void {
    this.isDisposed = true;
    this.cancelCalls();
    this.options.onDispose?.();
  }

  private listen(): void {
    const { container, input, removeBtn } = this.elements;
    const markDrag = (isOver: boolean) => container.classList.toggle('dragged-over', isOver);
    // Every part of the box takes drops: beside them, the browser would open the file.
    domUtil.on<DragEvent>(container, 'dragover', null, (event) => {
      event.preventDefault();
      const takesFiles = !this.isDisabled();
      if (event.dataTransfer) event.dataTransfer.dropEffect = takesFiles ? 'copy' : 'none';
      markDrag(takesFiles);
    });
    domUtil.on(container, 'dragleave', null, () => markDrag(false));
    domUtil.on<DragEvent>(container, 'drop', null, (event) => {
      markDrag(false);
      this.dropFile(event);
    });
    domUtil.on(input, 'click', null, () => this.requestFile());
    domUtil.on(removeBtn, 'click', null, () => this.onRemoveFile());
    domUtil.on<KeyboardEvent>(container, 'keydown', '[role="button"]', (event, button) => {
      if (!a11yUtil.isTriggerEvent(event)) return;
      event.preventDefault();
      button.click();
    });
  }

  private isDisabled(): boolean {
    return this.elements.input.hasAttribute('disabled');
  }

  private async send(file: FileHandle, source: 'click' | 'drop', signal: AbortSignal): Promise<void> {
    trackFileUpload(source, 1, this.options.id);
    const { useMediaAPI, uploadType, allowedFileSize } = this.options;
    const answer = await (useMediaAPI
      ? storeMedia(file, signal)
      : storeImage(file, uploadType, signal)
    ).catch((error: ApiError) => defaultOnUploadError(error, allowedFileSize));
    if (answer) this.takeAnswer(answer);
  }

  private takeAnswer(answer: MediaImage | MediaRecord): void {
    const { returnFullResult, resultProperty, showPreview, autoUpdatePreview, onUploadDone } = this.options;
    const address = this.getAddress(answer);
    const value = returnFullResult || !resultProperty ? answer : address;
    this.value = value;
    if (showPreview && autoUpdatePreview && address) this.updatePreview(address);
    // The options' types tell the owner which of them comes.
    (onUploadDone as ((value?: UploadValue) => void) | undefined)?.(value);
  }

  private getAddress(value?: UploadValue | null): string | undefined {
    if (!value || typeof value === 'string') return value || undefined;
    if ('resourceInfo' in value) return value.resourceInfo.url;
    return value[this.options.resultProperty || 'original']?.url;
  }

  private endUpload(): void {
    this.cancelCalls();
    // The button goes; the keyboard goes on from the box.
    this.elements.input.focus({ preventScroll: true });
  }

  private removeFile(): void {
    const { input, removeBtn } = this.elements;
    // The button goes with the file; the keyboard goes on from the empty box.
    if (document.activeElement === removeBtn) input.focus({ preventScroll: true });
    // The box comes under the pointer, too.
    guardNewScreen();
    this.updatePreview(null);
    this.value = null;
    this.options.onRemoveFile?.();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.FileUpload': typeof FileUpload;
  }
}
zarn.setModule('vel.ui.widget.FileUpload', FileUpload);
