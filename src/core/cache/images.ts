import { sections } from './sections';

/** Whether a picture has been asked for before. */
export function imageCached(address?: string | null): boolean {
  return sections.images.has(address ?? '');
}

/** Remembers that a picture has been asked for; null when that was known. */
export function cacheImage(address?: string | null): string | null {
  if (!address || imageCached(address)) return null;
  sections.images.add(address);
  return address;
}
