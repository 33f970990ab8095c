/*
 * Shows a picture at the size of its tile and leaves a second address, with the stored measures,
 * in data attributes for the preview.
 */
import { mediaUtil } from '../../core/dom/mediaUtil';
import { useTranslate } from '../../core/slots/i18nSlot';
import type { GalleryItemProps } from './GalleryItemProps';
import { getTileImage } from './getTileImage';

/** A picture of a gallery; the preview around the gallery opens it. */
export function GridGalleryImageItem(props: GalleryItemProps) {
  // Empty texts count as missing: `alt` gives way to `title`, and that to a general word, so the
  // picture has a description.
  const { filename = '', width, height, alt, title } = props.tile;
  const translate = useTranslate();
  const preview = mediaUtil.resizeImage(filename, { cMode: 'limit', width, height });
  return (
    <figure className="grid-gallery-item type-image">
      <img
        className="grid-gallery-item-image"
        src={getTileImage(props)}
        alt={alt || title || translate('media.image')}
        title={title || undefined}
        data-preview-src={preview}
        data-preview-width={width}
        data-preview-height={height}
      />
    </figure>
  );
}
