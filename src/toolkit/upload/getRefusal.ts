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
