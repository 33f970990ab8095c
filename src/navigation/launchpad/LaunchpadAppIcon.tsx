import { SquareArrowOutUpRight } from 'lucide-react';
import { resizeImage } from '../../core/dom/imageService';

/** In which size the image service delivers the icons of apps. */
export const LAUNCHPAD_ICON_IMAGE_OPTIONS = {
  width: 50,
  height: 50,
  cMode: 'limit',
  adjustToRetina: true,
} as const;

/** The picture of an app; an arrow that leads out of a square stands for one that has none. */
export function LaunchpadAppIcon({ image, label = '' }: { image?: string; label?: string }) {
  if (!image) return <SquareArrowOutUpRight size={27} strokeWidth={1.5} aria-hidden />;
  return <img src={resizeImage(image, LAUNCHPAD_ICON_IMAGE_OPTIONS)} alt={label} />;
}
