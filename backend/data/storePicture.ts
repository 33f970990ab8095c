import { loadImage } from '@napi-rs/canvas';
import type { MediaImage, MediaRecord } from '../../src/core/records/media';
import { imageOf } from '../pictures/addresses';
import { newId } from './ids';
import type { Upload, World } from './World';

const endings: Record<string, string> = {
  'image/jpeg': 'jpg',
  'image/png': 'png',
  'image/gif': 'gif',
  'image/webp': 'webp',
};

/** An uploaded picture in the sizes that records carry, and as the media store describes it. */
interface StoredPicture {
  image: MediaImage;
  record: MediaRecord;
}

/** Keeps an uploaded picture; nothing is kept of a file that is none. */
export async function storePicture(
  world: World,
  { name, mimeType, bytes }: Upload,
): Promise<StoredPicture | undefined> {
  const format = endings[mimeType];
  const { width, height } = (format && (await loadImage(bytes).catch(() => null))) || { width: 0, height: 0 };
  if (!width) return undefined;
  const id = newId();
  const file = `${id}.${format}`;
  world.uploads.set(file, { name, mimeType, bytes });
  const image = imageOf(file, width, height);
  const { url = '' } = image.original ?? {};
  const size = bytes.length;
  return {
    image,
    record: {
      id,
      publicID: id,
      label: name,
      resourceInfo: { url, type: 'image', size, format, mimeType, width, height, publicID: id },
    },
  };
}

/** A picture that was uploaded before, by its address. */
export async function findPicture(world: World, address: string): Promise<MediaImage | undefined> {
  const file = address.split('/').at(-1) ?? '';
  const upload = world.uploads.get(file);
  const picture = upload && (await loadImage(upload.bytes).catch(() => null));
  return picture ? imageOf(file, picture.width, picture.height) : undefined;
}
