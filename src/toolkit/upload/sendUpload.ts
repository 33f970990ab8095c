import type { MediaImage, MediaRecord } from '../../core/records/media';
import { ImageUploadClient } from '../../core/requests/clients/ImageUploadClient';
import { MediaUploadClient } from '../../core/requests/clients/MediaUploadClient';
import { endWith } from '../../core/requests/lostAnswer';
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

/** Sends a picture to the store that makes several sizes of it; `type` says what it is for. */
export function storeImage(file: FileHandle, type: string, signal: AbortSignal): Promise<MediaImage> {
  return endWith(signal, ImageUploadClient.getInstance().uploadImage(type, file, signal));
}

/** Sends a file of any kind. */
export function storeMedia(file: FileHandle, signal: AbortSignal): Promise<MediaRecord> {
  return endWith(signal, MediaUploadClient.getInstance().upload(file, signal));
}
