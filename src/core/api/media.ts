import type { MediaRecord } from '../records/media';
import { getMediaType, type MediaType, mediaMetaHeader } from '../requests/clients/mediaMeta';
import type { FileHandle } from '../runtime/fileHandle';
import { WebFileHandle } from '../runtime/WebFileHandle';
import { call } from './call';
import type { PendingCall } from './PendingCall';
import { trackEvent } from './tracking';

/** Stores the form's field "file", or the file that the phone app picked. */
export function uploadMedia(
  form: FormData | null | undefined,
  nativeFile?: FileHandle | null,
  { type }: { type?: MediaType } = {},
): PendingCall<MediaRecord> {
  const file = nativeFile ?? pickFile(form);
  return call('media', file, { type: 'POST', headers: mediaMetaHeader(file, type ?? getMediaType(file)) });
}

function pickFile(form?: FormData | null): FileHandle {
  const file = form?.get('file');
  if (!(file instanceof File)) throw new TypeError('There is no file to upload');
  return new WebFileHandle(file, file.name);
}

/** Opens protected media for a short time, given in seconds. */
export function getSecureMediaToken(): PendingCall<{ token?: string; lifetime?: number }> {
  return call('media/token');
}

/** Counts an upload; nobody waits for it. */
export function trackFileUpload(source: 'click' | 'drop', quantity: number, context?: string): void {
  trackEvent('upload file', { source, quantity, context });
}
