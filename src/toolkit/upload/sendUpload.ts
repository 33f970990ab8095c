import type { MediaImage, MediaRecord } from '../../core/records/media';
import { ImageUploadClient } from '../../core/requests/clients/ImageUploadClient';
import { MediaUploadClient } from '../../core/requests/clients/MediaUploadClient';
import { RequestAbortedError } from '../../core/requests/errors';
import type { FileHandle } from '../../core/runtime/fileHandle';
import type { CompleteFileUploadOptions } from './FileUploadOptions';

/** Sends a file to the store that the options name. It ends at once when it is aborted. */
export function sendUpload(
  file: FileHandle,
  { useMediaAPI, uploadType }: Pick<CompleteFileUploadOptions, 'useMediaAPI' | 'uploadType'>,
  signal: AbortSignal,
): Promise<MediaImage | MediaRecord> {
  const answer = useMediaAPI
    ? MediaUploadClient.getInstance().upload(file, signal)
    : ImageUploadClient.getInstance().uploadImage(uploadType, file, signal);
  // The phone app finishes what it has begun to send; nobody should wait for that.
  const aborted = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(new RequestAbortedError()));
  });
  return Promise.race([answer, aborted]);
}
