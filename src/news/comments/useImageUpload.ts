/*
 * Takes a picture for a comment from the chosen file to a stored image that its caller can show,
 * and watches an element for files dropped on it. An upload passes the size check, is stored, has
 * its preview loaded ahead, and only then reaches the caller's callback. The abort controller in a
 * ref marks the current run, so that giving up or starting again can be told apart from finishing.
 * The drop half keeps its own state and hands over a file handle, which the caller can pass on to
 * the upload.
 */
import { type DragEvent, useRef, useState } from 'react';
import { api } from '../../core/api/api';
import { blur } from '../../core/dom/blur';
import type { ApiError } from '../../core/errors/ApiError';
import type { MediaImage } from '../../core/records/media';
import { vel } from '../../core/root/vel';
import type { FileHandle } from '../../core/runtime/fileHandle';
import { WebFileHandle } from '../../core/runtime/WebFileHandle';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import { preloadImgProm } from '../../toolkit/images/preloadImages';
import { getMaxFileUploadSize } from '../../toolkit/text/uploadLimits';
import { defaultOnError, defaultOnUploadError } from '../../toolkit/ui/failures';
import { storeImage } from '../../toolkit/upload/sendUpload';
import { getImageVariants } from './CommentImage';

export type UploadImage = (file: FileHandle, source: 'click' | 'drop') => Promise<void>;

/** Whether a picture is being stored, and the functions that store one, whose failures are shown, and give it up. */
export function useImageUpload(
  onUpload: (image: MediaImage) => void,
): [isUploading: boolean, UploadImage, end: () => void] {
  const [isUploading, setUploading] = useState(false);
  const running = useRef<AbortController>(undefined);
  // Also called by a run that finishes by itself; aborting its signal then has nothing left to
  // stop.
  const end = () => {
    running.current?.abort();
    running.current = undefined;
    setUploading(false);
  };
  const upload: UploadImage = async (file, source) => {
    const limit = getMaxFileUploadSize();
    // A file whose size is unknown counts as 0 and goes on to the upload.
    if ((file.fileSize() ?? 0) > limit) {
      defaultOnError(i18n.get('error.FileUpload.too-big', [formatBytes(limit)]));
      return;
    }
    if (vel.touch) blur();
    setUploading(true);
    const run = new AbortController();
    running.current = run;
    try {
      const image = await storeImage(file, 'comment', run.signal);
      api.trackFileUpload(source, 1, 'comment-image');
      // An image without a preview throws into the catch below, so it is reported like a failed
      // upload.
      const preview = getImageVariants(image)?.preview;
      if (!preview) throw { type: 'unknown-error' } satisfies ApiError;
      // A picture that is slow to come is shown all the same.
      await preloadImgProm(preview.url).catch(() => undefined);
      // Giving up can happen while the preview loads, when storing has already succeeded, so the
      // signal is asked again here.
      if (!run.signal.aborted) onUpload(image);
    } catch (error) {
      defaultOnUploadError(error as ApiError);
    } finally {
      // After giving up, or once a newer upload has begun, the ref no longer holds this run;
      // ending then would abort the newer one.
      if (running.current === run) end();
    }
  };
  return [isUploading, upload, end];
}

/** Whether files are held over an element, and the listeners that the element needs for that; other things pass. */
export function useFileDrop(onDrop: (file: FileHandle) => void) {
  const [isOver, setOver] = useState(false);
  const accept = (event: DragEvent) => {
    if (!event.dataTransfer.types.includes('Files')) return;
    // Browsers let an element receive a drop only if its drag events are cancelled.
    event.preventDefault();
    setOver(true);
  };
  const leave = (event: DragEvent) => {
    // Moving on to something inside is no leaving.
    if (!event.currentTarget.contains(event.relatedTarget as Node | null)) setOver(false);
  };
  const drop = (event: DragEvent) => {
    // Of several dropped files only the first is taken; without one, the browser keeps its own
    // handling.
    const [file] = event.dataTransfer.files;
    setOver(false);
    if (!file) return;
    event.preventDefault();
    onDrop(new WebFileHandle(file, file.name));
  };
  const listeners = { onDragEnter: accept, onDragOver: accept, onDragLeave: leave, onDrop: drop };
  return [isOver, listeners] as const;
}
