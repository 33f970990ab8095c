/*
 * Draws the tile that opens or closes a gallery in place; the state itself belongs to the gallery,
 * which passes `onToggle`. A closed gallery with the title "6" shows "+ 6", an opened one an
 * arrow.
 */
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { cssURL } from '../../toolkit/theme/css';
import type { GalleryItemProps } from './GalleryItemProps';
import { getBlurredBackground } from './getTileImage';

/** Shows the rest of a gallery in its place, or hides it again. */
export function GridGalleryCollapseItem({ tile, collapsed = false, onToggle }: GalleryItemProps) {
  // `collapsed` ends the translation key, so its default keeps that at "true" or "false".
  const translate = useTranslate();
  const background = getBlurredBackground(tile.filename);
  return (
    <figure
      className="grid-gallery-item type-collapse"
      style={background ? { backgroundImage: cssURL(background) } : undefined}
    >
      <button
        type="button"
        aria-label={translate(`feed.collapse-media-items.${collapsed}`)}
        onClick={onToggle}
      >
        {collapsed && tile.title ? `+ ${tile.title}` : <Icon char={IconGlyph.down} />}
      </button>
    </figure>
  );
}
