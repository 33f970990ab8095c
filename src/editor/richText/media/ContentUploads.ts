import { trackFileUpload } from '../../../core/api/media';
import type { ApiError } from '../../../core/errors/ApiError';
import type { MediaRecord } from '../../../core/records/media';
import type { FileHandle } from '../../../core/runtime/fileHandle';
import { getMaxFileUploadSize } from '../../../toolkit/text/uploadLimits';
import { defaultOnUploadError } from '../../../toolkit/ui/failures';
import { storeMedia } from '../../../toolkit/upload/sendUpload';
import type { EditorContentType } from '../../form/EditorContentType';
import {
  type GalleryImage,
  gallerySelector,
  readGallery,
  readGalleryKind,
  renderGallery,
} from '../gallery/gallery';
import type { EditedText } from '../text/EditedText';
import { findPiece } from '../text/places';
import { createAttachment, createImage, toAttachment } from './createMedia';
import type { MediaBox } from './MediaBox';
import { prepareVariants } from './prepareVariants';
import { createPlaceholder } from './uploadPlaceholder';

/** What uploads need of the field around them. */
export interface UploadOwner {
  readonly options: { contentMode: EditorContentType };
  /** Saving waits from the one call to the other. */
  block(): void;
  unblock(): void;
  /** Remembers the language that is shown now: whether it still is, and how to add something to its text if not. */
  keepLanguage(): { isShown: () => boolean; add: (stored: string) => void };
}

const isImage = ({ resourceInfo: { type, url, width, height } }: MediaRecord) =>
  type === 'image' && Boolean(url && width && height);

export const toGalleryImage = ({ resourceInfo, label = '' }: MediaRecord): GalleryImage => {
  const { url, width = 0, height = 0 } = resourceInfo;
  return { src: url, title: '', width, height, label };
};

const paragraph = (element: HTMLElement) => `<p>${element.outerHTML}</p>`;

/** Takes files into a text: pictures, several of them as a gallery, and all others as cards. */
export class ContentUploads {
  private readonly runs = new Set<AbortController>();
  private running = 0;
  private isDisposed = false;

  constructor(
    private readonly text: EditedText,
    private readonly owner: UploadOwner,
    private readonly mediaBox?: MediaBox,
  ) {}

  get isRunning(): boolean {
    return this.running > 0;
  }

  /** Sends the files and puts what they have become where the caret is now, whatever is written meanwhile. */
  async uploadFilesWithPlaceholder(files: FileHandle[], source: 'click' | 'drop'): Promise<void> {
    if (!files.length) return;
    trackFileUpload(source, files.length, 'editor-content-attachment');
    const run = new AbortController();
    this.runs.add(run);
    if (this.mediaBox) return this.fillMediaBox(this.mediaBox, files, run);
    const gallery = findPiece(this.text.editor.selection.getNode())?.closest(gallerySelector);
    const language = this.owner.keepLanguage();
    const end = () => run.abort();
    const isGallery = files.filter((file) => file.mimeType().startsWith('image/')).length > 1;
    const place = this.text.holdPlace(createPlaceholder(files[0], end), isGallery);
    const look = () => {
      if (place.isDeleted()) end();
    };
    this.text.editor.on('input keyup', look);

    const records = await this.uploadFiles(files, run.signal);
    this.text.editor.off('input keyup', look);
    this.runs.delete(run);
    if (this.isDisposed) return;
    const images = records.filter(isImage).map(toGalleryImage);
    const cards = records
      .filter((record) => !isImage(record))
      .map((record) => paragraph(createAttachment(toAttachment(record))))
      .join('');
    if (!language.isShown()) language.add(writeImages(images) + cards);
    else if (gallery?.isConnected && images.length) {
      const all = [...readGallery(gallery), ...images];
      this.text.replace(gallery, renderGallery(all, readGalleryKind(gallery)));
      place.fill(cards);
    } else place.fill(writeImages(images) + cards);
  }

  /** The files that have arrived, in their order; none when they are given up. Why others haven't is shown. */
  async uploadFiles(files: FileHandle[], signal: AbortSignal, forGallery = false): Promise<MediaRecord[]> {
    this.running++;
    this.owner.block();
    const records = await Promise.all(files.map((file) => this.send(file, signal)));
    const arrived = signal.aborted ? [] : records.filter((record) => record !== undefined);
    for (const { resourceInfo } of arrived.filter(isImage)) {
      prepareVariants(resourceInfo.url, this.owner.options.contentMode, forGallery);
    }
    this.running--;
    this.owner.unblock();
    return arrived;
  }

  /** Gives up all that is on its way into the text. */
  end(): void {
    for (const run of this.runs) run.abort();
  }

  dispose(): void {
    this.isDisposed = true;
    this.end();
  }

  private async fillMediaBox(box: MediaBox, files: FileHandle[], run: AbortController): Promise<void> {
    const endWait = box.wait(() => run.abort());
    const records = await this.uploadFiles(files, run.signal);
    this.runs.delete(run);
    if (this.isDisposed) return;
    endWait();
    const media = records.map((record) =>
      isImage(record) ? createImage(toGalleryImage(record)) : createAttachment(toAttachment(record)),
    );
    if (media.length) box.add(media.map(({ outerHTML }) => outerHTML).join(''));
  }

  private async send(file: FileHandle, signal: AbortSignal): Promise<MediaRecord | undefined> {
    try {
      const record = await storeMedia(file, signal);
      // A picture of unknown size can't be shown in the right one.
      if (record.resourceInfo.type === 'image' && !isImage(record)) throw { type: 'unknown-error' };
      return record;
    } catch (error) {
      if (!signal.aborted) defaultOnUploadError(error as ApiError, getMaxFileUploadSize());
      return undefined;
    }
  }
}

function writeImages(images: GalleryImage[]): string {
  if (images.length > 1) return renderGallery(images);
  return images.map((image) => paragraph(createImage(image))).join('');
}
