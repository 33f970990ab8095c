import { domUtil } from '../../core/dom/domUtil';
import type { Size } from '../../core/dom/mediaUtil';
import type { ImageVariant } from '../../core/records/media';
import { i18n } from '../../core/texts/i18n';
import { getPreviewSize, resizeImage } from '../../toolkit/images/imageAddresses';

/** How frames of videos and their preview images are stored. */
export const videoThumbnailOptions = {
  cMode: 'limit',
  width: 1000,
  height: 1000,
  bg: 'ffffff',
  format: 'jpg',
} as const;

/** A picture in the size in which it stands for a video. */
export function createThumbnail(url: string, { width, height }: Partial<Size>, frame?: string): ImageVariant {
  const address = resizeImage(url, { ...videoThumbnailOptions, so: frame });
  if (!width || !height) return { url: address };
  return { url: address, ...getPreviewSize(null, 1000, 1000, width, height) };
}

/** A column of the dialog with its title and description; small screens have room for one of them. */
export function createVideoColumn(
  parent: HTMLElement,
  name: string,
  { title, description }: { title?: string; description?: string },
): HTMLElement {
  const column = domUtil.createEl('div', `column column-${name}`, null, null, parent);
  if (title) domUtil.text(i18n.get(title), domUtil.createEl('h5', null, null, null, column));
  if (description) domUtil.text(i18n.get(description), domUtil.createEl('p', null, null, null, column));
  return column;
}
