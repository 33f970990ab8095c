import { callNative, type NativeFile, nativeModule } from '../bridge/nativeBridge';
import { getI18nAdapter } from '../slots/i18nSlot';
import { getRuntime } from '../slots/runtimeSlot';
import { captureChoices, captureImage, captureVideo } from './captureFile';
import { NativeFileHandle } from './NativeFileHandle';
import type { FileRequest } from './Runtime';

/** How the phone app says that it may not read the photo library. */
const noAccess = /(?=.*\basset)(?=.*\b(?:locat|found))/is;

/** The request ends without an answer: there is neither a file nor a failure to tell of. */
const noAnswer = () => new Promise<never>(() => {});

/** Lets the user pick a photo or video in the phone app; null when the user gives up. */
export async function requestNativeFile({
  type,
  rejectWithoutAccess,
}: FileRequest = {}): Promise<NativeFileHandle | null> {
  if (type === 'other') return null;
  try {
    return new NativeFileHandle(await pick(type));
  } catch (error) {
    const failure = error as { type?: string; message?: string } | undefined;
    if (!failure || failure.type === 'EXPECTED_FAILURE') return null;
    if (!noAccess.test(failure.message ?? '')) throw error;
    explainMissingAccess();
    if (rejectWithoutAccess) throw error;
    return noAnswer();
  }
}

async function pick(type: FileRequest['type']): Promise<NativeFile> {
  if (type === 'image') return captureImage();
  if (type === 'video') return captureVideo();
  const i18n = getI18nAdapter();
  const file = await getRuntime().showActions({
    title: i18n.get('FileUpload.native.pick'),
    actions: captureChoices.map(({ kind, source, text }) => ({
      title: i18n.get(text),
      action: () => (kind === 'image' ? captureImage({ source }) : captureVideo({ source })),
    })),
  });
  return file ?? noAnswer();
}

function explainMissingAccess(): void {
  const i18n = getI18nAdapter();
  const notification = nativeModule('notification');
  void callNative((...ends) =>
    notification.alert(
      i18n.get('error.FileUpload.wrong-permission.title'),
      i18n.get('error.FileUpload.wrong-permission.message'),
      ...ends,
    ),
  );
}
