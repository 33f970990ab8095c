import { Deferred } from '../../core/deferred/Deferred';
import { resizeImage } from '../../core/dom/imageService';
import { vel } from '../../core/root/vel';
import { preloadImg } from '../images/preloadImages';

/** What an image counts as whose colours say nothing. */
const UNKNOWN = 0.6;

/** How light an image is on the whole, from 0 to 255. */
export function getImageLuminosity(image?: HTMLImageElement | string | null): Deferred<number> {
  const result = new Deferred<number>();
  const read = (element: HTMLImageElement) =>
    element.naturalWidth && element.naturalHeight
      ? void measure(element).then(result.resolve.bind(result), () => result.reject())
      : void result.reject();
  if (!image) result.reject();
  else if (vel.browser === 'msie') result.resolve(UNKNOWN);
  else if (typeof image !== 'string') read(image);
  else preloadImg(resizeImage(image, { cMode: 'limit', width: 50, height: 50 }), read);
  return result;
}

/** The mean of the colour that covers most of the image and of the average of all. */
async function measure(image: HTMLImageElement): Promise<number> {
  const { FastAverageColor } = await import('fast-average-color');
  const extractor = new FastAverageColor();
  const colours = (['dominant', 'simple'] as const).map((algorithm) =>
    extractor.getColor(image, { algorithm, silent: true }),
  );
  const failed = colours.find(({ error }) => error);
  if (failed) throw failed.error;
  const lights = colours
    .filter(({ value }) => value[3] > 0)
    .map(({ value: [red, green, blue] }) => 0.2126 * red + 0.7152 * green + 0.0722 * blue);
  return lights.length ? lights.reduce((sum, light) => sum + light, 0) / lights.length : UNKNOWN;
}
