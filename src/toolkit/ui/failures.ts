import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { renewClient } from '../../core/navigation/renewClient';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import { getMaxFileUploadSize } from '../text/uploadLimits';

/** Shows a failure to the user, unless the user cancelled the request or is being asked about it already. */
export function defaultOnError(error?: ApiError | Error | string | null): void {
  if (isAborted(error) || (error as ApiError | undefined)?.isAsked) return;
  const show = () => getGrowlAdapter().show(getMessage(error ?? {}), { type: 'error' });
  if ((error as Error | undefined)?.name === 'ChunkLoadError') {
    void renewClient().then((isRenewed) => isRenewed || show());
  } else show();
}

function getMessage(error: ApiError | Error | string): ApiError | string {
  const hasOwnText = typeof error === 'string' || 'type' in error || 'identifier' in error;
  if (hasOwnText || !(error instanceof Error)) return error as ApiError | string;
  if (error.name === 'Error' && error.message) return error.message;
  // What browsers say of a mistake in the code, such as a TypeError, is for those who mend it.
  console.error(error);
  return {};
}

/** Failures of uploads that don't lie in the size or name of the file. */
const otherReasons = [
  'req-abort-by-user',
  'req-abort-bad-connection',
  'req-abort-server-down',
  'MalwareFoundException',
  'FileUpload.wrong-type',
  'NotLoggedInException',
  'LegalNotificationNotConfirmedException',
  'InputRequiredException',
  'PasswordRequiredException',
];

/** Shows why an upload failed; the size limit is in bytes. */
export function defaultOnUploadError(error?: ApiError | null, sizeLimit?: number | null): void {
  const speaksForItself =
    !error?.type || error.identifier === 40003 || error.isAsked || otherReasons.includes(error.type);
  const limit = formatBytes(sizeLimit || getMaxFileUploadSize());
  defaultOnError(speaksForItself ? error : i18n.get('error.FileUpload.possibly-too-big', [limit]));
}
