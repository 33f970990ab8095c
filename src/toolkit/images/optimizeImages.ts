import { resizeImage } from '../../core/dom/imageService';
import { mediaUtil, type Size } from '../../core/dom/mediaUtil';
import { cleanContent } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import { cssURL } from '../theme/css';
import { getMaxImagePreviewDimensions } from './articleImageSize';
import { getGalleryImageSize, getGalleryType } from './galleryImages';
import { getSharpSize } from './getSharpSize';
import './images.css';

/** What a sheet of paper shows of an image. */
const printLimit = { width: 1400, height: 1800 };

/** Whether an image, such as a long drawing, keeps its full height; compact phones limit every image. */
export function _skipImageHeightOptimization(image: Element): boolean {
  return image.classList.contains('do-not-optimize-height') && !(vel.mobile && vel.compact);
}

/**
 * Cleans stored content and prepares its images: they begin as tiny placeholders, and `loadImages` shows them in the
 * size that fits the screen. For print they are complete at once.
 */
export function optimizeImages(
  markup: string | null | undefined,
  contentKind?: string,
  isPrint = false,
): string {
  if (!markup) return '';
  const body = cleanContent(markup);
  for (const image of body.querySelectorAll('img')) {
    if (isPrint) preparePrintImage(image);
    else prepareImage(image, contentKind);
  }
  for (const gallery of body.querySelectorAll('.picture-gallery')) {
    gallery.querySelectorAll<HTMLElement>('figure[data-src]').forEach((item, index) => {
      if (isPrint) preparePrintItem(item, getGalleryImageSize(getGalleryType(gallery), index));
      else prepareGalleryItem(item);
    });
  }
  return body.innerHTML;
}

/** The size that the attributes of that name declare, if they do. */
function readSize(element: Element, prefix = '') {
  const [width, height] = ['width', 'height'].map((side) =>
    Number.parseInt(element.getAttribute(prefix + side) ?? '', 10),
  );
  return width && height ? { width, height } : undefined;
}

function prepareImage(image: HTMLImageElement, contentKind?: string): void {
  const original = image.getAttribute('data-original-src') ?? image.getAttribute('src');
  if (!original) return;
  image.setAttribute('tabindex', '0');
  image.setAttribute('role', 'button');
  const isUpdate = contentKind === 'updates';
  if (isUpdate) image.setAttribute('data-base-src', original);
  if (!mediaUtil.imgIsTransformable(original)) {
    image.removeAttribute('data-original-src');
    image.setAttribute('src', original);
    return;
  }
  const declared = readSize(image);
  const source = declared ? resizeImage(original, declared) : original;
  // A placeholder of few pixels has a slightly other shape, and what stands below would move when the image gets sharp.
  if (declared) image.style.aspectRatio = `${declared.width} / ${declared.height}`;
  const { width, height } = getMaxImagePreviewDimensions();
  const limit = { width, height: _skipImageHeightOptimization(image) ? undefined : height };
  image.setAttribute(
    'data-original-src',
    resizeImage(source, { ...limit, cMode: 'limit', adjustToRetina: true }),
  );
  addPreview(image, original, readSize(image, 'data-original-'));
  image.setAttribute(
    'src',
    resizeImage(source, {
      width: 10,
      height: 10,
      cMode: isUpdate ? 'fill' : 'limit',
      focusFaces: isUpdate,
    }),
  );
  image.classList.add('loading', 'optimized');
}

/** Tells the photo viewer which variant fills the screen. */
function addPreview(element: Element, source: string, full?: Size): void {
  if (!full) return;
  const screen = mediaUtil.getMaxScreenContentDimensions();
  const shown = mediaUtil.getPreviewSize(full.width, full.height, screen.width, screen.height);
  const sharp = getSharpSize(full, shown);
  element.setAttribute(
    'data-preview-src',
    resizeImage(source, { ...shown, cMode: 'limit', adjustToRetina: true }),
  );
  element.setAttribute('data-preview-width', String(sharp.width));
  element.setAttribute('data-preview-height', String(sharp.height));
}

function prepareGalleryItem(item: HTMLElement): void {
  item.setAttribute('tabindex', '0');
  item.setAttribute('role', 'button');
  addPreview(item, item.getAttribute('data-src') as string, readSize(item));
}

function preparePrintImage(image: HTMLImageElement): void {
  const source = image.getAttribute('data-original-src') ?? image.getAttribute('src');
  image.removeAttribute('data-original-src');
  if (source) image.setAttribute('src', resizeImage(source, { ...printLimit, cMode: 'limit' }));
}

function preparePrintItem(item: HTMLElement, { width, height }: Size): void {
  const source = item.getAttribute('data-src') as string;
  // Paper shows twice the dots of a screen.
  const picture = resizeImage(source, { width: width * 2, height: height * 2, cMode: 'fill' });
  item.style.backgroundImage = cssURL(picture);
}
