import { mediaUtil, type Size } from '../../core/dom/mediaUtil';
import { i18n } from '../../core/texts/i18n';
import { getSharpSize } from './getSharpSize';
import { _skipImageHeightOptimization } from './optimizeImages';
import { preloadImg } from './preloadImages';

const widget = '.content-widget, div[data-widget-src]';

/** The sizes of the images shown so far, by address. A text that is made anew shows them at once, without placeholders. */
const shownSizes = new Map<string, Size>();

/** Shows the images that `optimizeImages` has prepared; those of content widgets only when that is asked for. */
export function loadImages(container: HTMLElement, includeWidgets?: unknown): void {
  const find = (selector: string) =>
    [...container.querySelectorAll<HTMLElement>(selector)].filter(
      (element) => includeWidgets === true || !element.closest(widget),
    );
  for (const image of find('img.optimized') as HTMLImageElement[]) {
    const address = image.getAttribute('data-original-src') ?? image.getAttribute('src') ?? '';
    const show = (size?: Size) => {
      const isShare = image.getAttribute('width')?.endsWith('%');
      if (size && !isShare) setSize(image, readSize(image) ?? readWidth(image, size) ?? size);
      image.addEventListener('load', () => image.style.removeProperty('aspect-ratio'), { once: true });
      image.src = address;
      image.removeAttribute('data-original-src');
      finish(image);
    };
    if (shownSizes.has(address)) show(shownSizes.get(address));
    else {
      preloadImg(address, (loaded) => {
        if (loaded.naturalWidth) shownSizes.set(address, naturalSize(loaded));
        show(shownSizes.get(address));
      });
    }
  }
  for (const item of find('.picture-gallery .gallery-image[data-src]')) {
    const declared = readSize(item);
    const show = (size: Size) => {
      setSize(item, size);
      finish(item);
    };
    if (declared) show(declared);
    else preloadImg(item.dataset.src, (loaded) => loaded.naturalWidth && show(naturalSize(loaded)));
  }
}

const naturalSize = (image: HTMLImageElement): Size => ({
  width: image.naturalWidth,
  height: image.naturalHeight,
});

/** Other systems also write "90px". */
const readLength = (element: Element, name: string) => Number(element.getAttribute(name)?.replace('px', ''));

function readSize(element: Element): Size | undefined {
  const [width, height] = ['width', 'height'].map((name) => readLength(element, name));
  return width && height ? { width, height } : undefined;
}

/** The size of an image that is stored with a width alone. */
function readWidth(image: Element, shape: Size): Size | undefined {
  const width = readLength(image, 'width');
  return width ? { width, height: Math.round((width * shape.height) / shape.width) } : undefined;
}

/** Fits the full size into the screen; finer screens get twice the pixels, for the styles limit what is shown. */
function setSize(element: HTMLElement, full: Size): void {
  const box = mediaUtil.getMaxScreenContentDimensions();
  const maxHeight = _skipImageHeightOptimization(element) ? full.height : box.height;
  const fitted = mediaUtil.getPreviewSize(full.width, full.height, box.width, maxHeight);
  const { width, height } = getSharpSize(full, fitted);
  element.setAttribute('width', String(width));
  element.setAttribute('height', String(height));
}

function finish(element: HTMLElement): void {
  const text = element.getAttribute('alt') || element.title || i18n.get('media.image');
  element.setAttribute('role', 'img');
  element.setAttribute('alt', text);
  if (!(element instanceof HTMLImageElement)) element.setAttribute('aria-label', text);
  element.classList.remove('loading');
}
