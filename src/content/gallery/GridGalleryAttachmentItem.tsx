/*
 * Shows a file's own markup, sanitized, as a gallery tile, with a picture behind it where there is
 * one.
 */
import { sanitize } from '../../core/dom/sanitize';
import { cssURL } from '../../toolkit/theme/css';
import type { GalleryItemProps } from './GalleryItemProps';
import { getTileImage } from './getTileImage';

/** A file of a gallery. */
export function GridGalleryAttachmentItem(props: GalleryItemProps) {
  const { el, classExtensions = [] } = props.tile;
  // An entry may have got its tile through `filename` alone; without the element there is no
  // markup to show.
  if (!el) return null;
  // The class "no-bg" also keeps the picture from being looked up.
  const hasPicture = !classExtensions.includes('no-bg');
  const picture = hasPicture && getTileImage(props);
  return (
    <div
      className={['grid-gallery-item type-attachment', ...classExtensions].join(' ')}
      style={picture ? { backgroundImage: cssURL(picture) } : undefined}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: cleaned here.
      dangerouslySetInnerHTML={{ __html: sanitize(el.outerHTML) }}
    />
  );
}
