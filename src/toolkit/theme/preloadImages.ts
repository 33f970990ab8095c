/** Stands in until the toolkit's image loading is there. */
export function preloadImg(address: string, callback: (image: HTMLImageElement) => void): void {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.onload = () => callback(image);
  image.onerror = () => callback(image);
  image.src = address;
}

/** The loaded image, null when it can't be loaded. */
export function preloadImgWithRetry(address: string): Promise<HTMLImageElement | null> {
  return new Promise((resolve) => preloadImg(address, (image) => resolve(image.naturalWidth ? image : null)));
}
