import { getImageBaseURL, resizeImage } from '../../../core/dom/imageService';

/** A part of a picture, in its pixels. */
export interface CropArea {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The part as the callers of the croppers give it. */
export interface StartArea {
  pos: { x: number; y: number };
  size: { width: number; height: number };
}

export interface CropResult extends StartArea {
  /** The address of the part; it can be resized like that of any picture. */
  src: string;
}

/** The chosen part in pixels of the full picture, of which a smaller copy was shown. */
export function createCropResult(source: string, area: CropArea, scaleFactor = 1): CropResult {
  const full = (pixels: number) => Math.max(0, Math.round(pixels / scaleFactor));
  const pos = { x: full(area.x), y: full(area.y) };
  const size = { width: full(area.width), height: full(area.height) };
  return { src: resizeImage(getImageBaseURL(source), { cMode: 'crop', ...pos, ...size }), pos, size };
}
