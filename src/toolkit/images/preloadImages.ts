import { call } from '../../core/api/call';
import { secureMediaUrlRegex } from '../../core/dom/imageService';
import { featureFlags } from '../../core/environment/featureFlags';
import { getAbsoluteURL } from '../links/addresses';

/** Loads an image in the background; calls back with it when it has loaded and when it has failed. */
export function preloadImg(
  address: string | null | undefined,
  callback: (image: HTMLImageElement) => void,
): void {
  if (!address) return;
  const image = new Image();
  const needsSession = featureFlags.has('secure_media_cookie') && secureMediaUrlRegex.test(address);
  image.crossOrigin = needsSession ? 'use-credentials' : 'anonymous';
  image.onload = () => callback(image);
  image.onerror = () => callback(image);
  image.src = address;
}

/** The loaded image; rejects when it can't be loaded. */
export function preloadImgProm(address: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const settle = (image: HTMLImageElement) =>
      image.naturalWidth ? resolve(image) : reject(new Error(`The image ${address} could not be loaded`));
    if (address) preloadImg(address, settle);
    else reject(new Error('There is no image to load'));
  });
}

/** The loaded image, tried one time less than the count says; null when every try fails. */
export async function preloadImgWithRetry(address: string, count = 3): Promise<HTMLImageElement | null> {
  for (let tries = 1; tries < count; tries++) {
    const image = await preloadImgProm(address).catch(() => null);
    if (image) return image;
  }
  return null;
}

/** Has the image service make a variant before anybody waits for it. */
export function triggerImageCreation(address: string): void {
  const request = call(getAbsoluteURL(address), undefined, { absoluteURL: true, skipSession: true });
  setTimeout(() => request.abort(), 1000);
}
