import { type DragEvent, useState } from 'react';
import { api } from '../../core/api/api';
import { blur } from '../../core/dom/blur';
import type { ApiError } from '../../core/errors/ApiError';
import type { MediaImage } from '../../core/records/media';
import { ImageUploadClient } from '../../core/requests/clients/ImageUploadClient';
import { vel } from '../../core/root/vel';
import type { FileHandle } from '../../core/runtime/fileHandle';
import { WebFileHandle } from '../../core/runtime/WebFileHandle';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import { preloadImgProm } from '../../toolkit/images/preloadImages';
import { getMaxFileUploadSize } from '../../toolkit/text/uploadLimits';
import { defaultOnError, defaultOnUploadError } from '../../toolkit/ui/failures';
import { getImageVariants } from './CommentImage';

export type UploadImage = (file: FileHandle, source: 'click' | 'drop') => Promise<void>;

/** Whether a picture is being stored, and the function that stores one; failures are shown. */
export function useImageUpload(onUpload: (image: MediaImage) => void): [isUploading: boolean, UploadImage] {
  const [isUploading, setUploading] = useState(false);
  const upload: UploadImage = async (file, source) => {
    const limit = getMaxFileUploadSize();
    if ((file.fileSize() ?? 0) > limit) {
      defaultOnError(i18n.get('error.FileUpload.too-big', [formatBytes(limit)]));
      return;
    }
    if (vel.touch) blur();
    setUploading(true);
    try {
      const image = await ImageUploadClient.getInstance().uploadImage('comment', file);
      api.trackFileUpload(source, 1, 'comment-image');
      const preview = getImageVariants(image)?.preview;
      if (!preview) throw { type: 'unknown-error' } satisfies ApiError;
      // A picture that is slow to come is shown all the same.
      await preloadImgProm(preview.url).catch(() => undefined);
      onUpload(image);
    } catch (error) {
      defaultOnUploadError(error as ApiError);
    } finally {
      setUploading(false);
    }
  };
  return [isUploading, upload];
}

/** Whether files are held over an element, and the listeners that the element needs for that; other things pass. */
export function useFileDrop(onDrop: (file: FileHandle) => void) {
  const [isOver, setOver] = useState(false);
  const accept = (event: DragEvent) => {
    if (!event.dataTransfer.types.includes('Files')) return;
    event.preventDefault();
    setOver(true);
  };
  const leave = (event: DragEvent) => {
    // Moving on to something inside is no leaving.
    if (!event.currentTarget.contains(event.relatedTarget as Node | null)) setOver(false);
  };
  const drop = (event: DragEvent) => {
    const [file] = event.dataTransfer.files;
    setOver(false);
    if (!file) return;
    event.preventDefault();
    onDrop(new WebFileHandle(file, file.name));
  };
  const listeners = { onDragEnter: accept, onDragOver: accept, onDragLeave: leave, onDrop: drop };
  return [isOver, listeners] as const;
}
