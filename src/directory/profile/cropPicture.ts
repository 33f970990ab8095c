import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import {
  getImageBaseURL,
  getImageTransformationData,
  resizeImage,
} from '../../toolkit/images/imageAddresses';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import type { CropResult, StartArea } from '../../toolkit/viewers/crop/CropArea';
import { saveProfile } from './saveProfile';

/** The part of the picture that is shown now, if somebody has chosen one. */
function getChosenPart(address: string): StartArea | undefined {
  const { x, y, w, h } = getImageTransformationData(address) ?? {};
  if (!x || !y || !w || !h) return undefined;
  return { pos: { x: Number(x), y: Number(y) }, size: { width: Number(w), height: Number(h) } };
}

const isWriting = () =>
  document.activeElement?.matches('textarea, input:not([type="file"]), [contenteditable="true"]') ?? false;

/**
 * Lets people choose the part of their picture that others see, as long as they are on their profile and write nothing
 * there meanwhile; the picture's menu offers it again. `leave` closes the dialog that led here, once this one can take its
 * place.
 */
export async function cropPicture(visit: AbortSignal, leave = () => {}): Promise<void> {
  const load = vel.mobile ? createView : createDialog;
  const open = await load().catch(defaultOnError);
  leave();
  if (!visit.aborted && !isWriting()) open?.();
}

/** What there is to crop: the whole picture, and the part that is shown now. */
function getPicture() {
  const { original, thumb, icon } = authMgr.getUser()?.profile?.avatar ?? {};
  const { url = '' } = thumb ?? icon ?? {};
  return { original, src: getImageBaseURL(url), part: getChosenPart(url) };
}

async function createView(): Promise<() => void> {
  const { CropView } = await import('../../toolkit/viewers/crop/CropView');
  return () => {
    const { original, src, part } = getPicture();
    const { width, height } = original ?? {};
    if (src) new CropView({ type: 'circle', ratio: 1, src, width, height, cropArea: part, onDone: save });
  };
}

async function createDialog(): Promise<() => void> {
  const { Cropbox } = await import('../../toolkit/viewers/crop/Cropbox');
  return () => {
    const { src, part } = getPicture();
    if (!src) return;
    const cropper = new Cropbox(src, { ratio: 1, standardRatio: 1, allowRatioSwitch: false, ...part });
    const dialog = new Dialog(
      {
        type: 'confirm',
        cssClass: 'crop',
        headline: i18n.get('CropView.title'),
        content: cropper.getWidget(),
        cancelButtonText: i18n.get('cancel'),
        okButtonText: i18n.get('save'),
        nativeUI: false,
        autoHide: false,
      },
      () => {
        const result = cropper.getCropData();
        if (result) void save(result, dialog);
        else dialog.hide();
      },
      () => dialog.hide(),
    );
  };
}

/** Stores the chosen part in the two sizes that people are shown in. */
async function save(
  { src }: CropResult,
  cropper: { widget: HTMLElement | null; hide(): void },
): Promise<void> {
  const button = cropper.widget?.querySelector<HTMLElement>('.ok-button');
  if (!setBtnLoading(button, true, i18n.get('save.loading'), true)) return;
  const inSize = (side: number) => ({ url: resizeImage(src, { cMode: 'fill', width: side, height: side }) });
  try {
    await saveProfile({ avatar: { icon: inSize(48), thumb: inSize(200) } });
    getGrowlAdapter().show(i18n.get('profile.info.done'), { type: 'success' });
    cropper.hide();
  } catch (error) {
    defaultOnError(error as Error);
  } finally {
    setBtnLoading(button, false);
  }
}
