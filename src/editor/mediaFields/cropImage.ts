import type { MediaImage } from '../../core/records/media';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { getArticleImageSize } from '../../toolkit/images/articleImageSize';
import type { StartArea } from '../../toolkit/viewers/crop/CropArea';
import { ImageCropWidget } from '../../toolkit/viewers/crop/Cropbox';

/** The part that was cut out before, as the image service's address tells it. */
function getCropArea(address = ''): Partial<StartArea> {
  const [, x, y, width, height] = /c_crop,x_(\d+),y_(\d+),w_(\d+),h_(\d+)/.exec(address)?.map(Number) ?? [];
  return height ? { pos: { x, y }, size: { width, height } } : {};
}

/** Asks which part of a picture readers shall see. The recommended shape is that of pictures in the news. */
export function cropImage(image: MediaImage, onDone: (image: MediaImage) => void, onHide: () => void): void {
  const { width, height } = getArticleImageSize(null, true);
  const ratio = width / height;
  const cropper = new ImageCropWidget(image.original?.url, {
    ratio,
    standardRatio: ratio,
    allowRatioSwitch: true,
    ...getCropArea(image.crop?.url),
  });
  new Dialog(
    {
      type: 'confirm',
      cssClass: 'crop wide',
      headline: i18n.get('editor.field.upload.crop'),
      content: cropper.getWidget(),
      nativeUI: false,
      onHide,
    },
    () => {
      const part = cropper.getCropData();
      if (part) onDone({ ...image, crop: { url: part.src, ...part.size } });
    },
  );
}
