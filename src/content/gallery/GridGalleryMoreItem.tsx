/*
 * Draws the tile that stands for the hidden entries of a post and links to that post. A plain
 * activation is taken over here, so that the post opens with its galleries unfolded.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { cssURL } from '../../toolkit/theme/css';
import { PostLink } from '../posts/PostLink';
import type { GalleryItemProps } from './GalleryItemProps';
import { getBlurredBackground } from './getTileImage';

/** Says how much more a post holds, and opens it with all of that. */
export function GridGalleryMoreItem({ tile, moreURL }: GalleryItemProps) {
  // Hooks must run in the same order on each render, so this stands before the early return.
  const translate = useTranslate();
  if (!moreURL) return null;
  const background = getBlurredBackground(tile.filename);
  return (
    <figure
      className="grid-gallery-item type-more"
      style={background ? { backgroundImage: cssURL(background) } : undefined}
    >
      <PostLink
        post={{ link: moreURL }}
        title={translate('feed.more-media-items.label', tile.title)}
        onAction={(event) => {
          // Other events stay with the link.
          if (!a11yUtil.isTriggerEvent(event)) return;
          // The link's own navigation would lack the option below, and handlers around the tile
          // would get the event too.
          event.preventDefault();
          event.stopPropagation();
          navigationMgr.goTo(moreURL, { postOptions: { collapseGalleries: false } });
        }}
      >
        <span aria-hidden>{translate('feed.more-media-items.title', tile.title)}</span>
      </PostLink>
    </figure>
  );
}
