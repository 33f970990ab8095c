/*
 * Turns a person's avatar into the one item that the photo viewer gets, with a caption made from
 * their profile. An address is chosen first, then a size: from the record if it has one, otherwise
 * by loading the picture. If there is no picture, or one of unknown size can't be loaded, nothing
 * opens.
 */
import { element } from '../../core/dom/element';
import type { ImageVariant, MediaImage } from '../../core/records/media';
import type { User } from '../../core/records/user';
import { getImageTransformationData, getPreviewSize, resizeImage } from '../../toolkit/images/imageAddresses';
import { preloadImgProm } from '../../toolkit/images/preloadImages';
import { name } from '../../toolkit/names/names';
import { openPhotos } from '../../toolkit/viewers/photo/openPhotos';
import { readField } from './profileFields';

const LIMIT = 1000;

/** The picture in full size, or the part of it that its owner has chosen. */
function getFullPicture({ thumb, original }: MediaImage): ImageVariant | undefined {
  // The chosen part is read from the thumbnail's address. An address without such data gives an
  // empty object, and the original is taken.
  const { c, x, y, w, h } = getImageTransformationData(thumb?.url) ?? {};
  if (!thumb || c !== 'crop') return original?.url ? original : undefined;
  const part = { x: Number(x), y: Number(y), width: Number(w), height: Number(h) };
  const url = resizeImage(thumb.url, { cMode: 'crop', ...part, cleanTransformations: true });
  return { url, width: part.width, height: part.height };
}

/** Opens the picture of somebody in the photo viewer. */
export async function showPicture(user: User): Promise<void> {
  const full = user.avatar && getFullPicture(user.avatar);
  if (!full) return;
  const { url, width, height } = full;
  // A width or height that is missing or zero counts as unknown.
  const isSized = width && height;
  const limit = { cMode: 'limit', width: LIMIT, height: LIMIT, adjustToRetina: true } as const;
  const src = isSized ? resizeImage(url, limit) : url;
  // A failed load becomes null, which ends the method quietly on the next line.
  const image = isSized ? null : await preloadImgProm(url).catch(() => null);
  if (!isSized && !image) return;
  const size = getPreviewSize(image, LIMIT, LIMIT, width, height);
  // Dense screens get twice the size, but never more than the picture has: a preview of 1000 × 500
  // from 1600 × 800 is doubled to 2000 × 1000, then cut to 1600 × 800.
  const scale = isSized && window.devicePixelRatio > 1 ? 2 : 1;
  const items = [
    {
      src,
      w: Math.min(size.width * scale, width ?? Number.POSITIVE_INFINITY),
      h: Math.min(size.height * scale, height ?? Number.POSITIVE_INFINITY),
      title: createCaption(user),
    },
  ];
  await openPhotos(items);
}

/** Who it is, and where they work. */
function createCaption(user: User): HTMLElement {
  // Fields without text come back as empty strings and are dropped, so no dash stands without a
  // word after it.
  const details = ['location', 'department', 'position'].map((slug) => readField(user, slug)).filter(Boolean);
  return element('span', '', [
    element('strong', '', [name(user)]),
    ...details.map((detail) => ` - ${detail}`),
  ]);
}
