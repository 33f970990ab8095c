import type { MediaImage, MediaRecord } from '../../core/records/media';
import { ImageUploadClient } from '../../core/requests/clients/ImageUploadClient';
import { MediaUploadClient } from '../../core/requests/clients/MediaUploadClient';
import { RequestAbortedError } from '../../core/requests/errors';
import type { FileHandle } from '../../core/runtime/fileHandle';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import type { CompleteFileUploadOptions } from './FileUploadOptions';

type Limits = Pick<CompleteFileUploadOptions, 'accepts' | 'allowedFileSize' | 'checkFileSize'>;

/** Why an upload box does not take a file, as a text for the user; nothing when it does. */
export function getRefusal(
  file: FileHandle,
  { accepts, allowedFileSize, checkFileSize }: Limits,
): string | undefined {
  // The phone app tells no size.
  if (checkFileSize && (file.fileSize() ?? 0) > allowedFileSize) {
    return i18n.get('error.FileUpload.too-big', [formatBytes(allowedFileSize)]);
  }
  const [kind] = file.mimeType().split('/');
  const isAccepted = !accepts || accepts === '*' || accepts.includes(kind);
  return isAccepted ? undefined : i18n.get('error.FileUpload.wrong-type');
}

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
