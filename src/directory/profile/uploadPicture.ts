import { blur } from '../../core/dom/blur';
import type { ApiError } from '../../core/errors/ApiError';
import { vel } from '../../core/root/vel';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { ObservableValue } from '../../core/slots/ObservableValue';
import { type FileHandle, getRuntime } from '../../core/slots/runtimeSlot';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import type { Dialog } from '../../toolkit/dialog/Dialog';
import { getMaxFileUploadSize } from '../../toolkit/text/uploadLimits';
import { defaultOnError, defaultOnUploadError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { cropPicture } from './cropPicture';
import { ProfileApi } from './ProfileApi';
import { shareOwnProfile } from './saveProfile';

/** What gives up the new picture that is on its way, if one is; it goes on when people leave their profile. */
export const runningUpload = new ObservableValue<AbortController | null>(null);

const profileApi = new ProfileApi();

/** The choice that led here, which shows the progress. */
interface Choice {
  dialog: Dialog;
  entry: HTMLElement | null;
}

/** Lets people choose a new picture and which part of it to show. The visit to their profile may end before that. */
export function choosePicture(visit: AbortSignal, choice?: Choice): void {
  if (vel.touch) blur();
  getRuntime().requestFile({ type: 'image' }, (file) => void upload(file, visit, choice));
}

async function upload(file: FileHandle, visit: AbortSignal, choice?: Choice): Promise<void> {
  if (runningUpload.get()) return;
  const limit = getMaxFileUploadSize();
  if ((file.fileSize() ?? 0) > limit) {
    defaultOnError(i18n.get('error.FileUpload.too-big', formatBytes(limit)));
    return;
  }
  const run = new AbortController();
  runningUpload.set(run);
  setBtnLoading(choice?.entry, true, choice?.entry?.textContent ?? '', true);
  try {
    await profileApi.uploadAvatar(file, run.signal);
  } catch (error) {
    defaultOnUploadError(error as ApiError);
    return;
  } finally {
    runningUpload.set(null);
    setBtnLoading(choice?.entry, false);
  }
  shareOwnProfile();
  getGrowlAdapter().show(i18n.get('profile.info.done'), { type: 'success' });
  void cropPicture(visit, () => choice?.dialog.hide());
}
