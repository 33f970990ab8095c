import { vel } from '../../core/root/vel';
import { followContentLink } from '../richText/followContentLink';

/** Parts that follow clicks themselves: they open pictures, videos or a list of people. */
const media = '.media figure, .media .video, .news-feed-post-link.likes, .grid-gallery';

/** Opens a clicked link inside a widget; on phones its page lies over the one with the widget. */
export function followWidgetLink(event: MouseEvent): void {
  const anchor = (event.target as Element).closest('a');
  if (!anchor?.closest('.content-widget-wrapper')) return;
  if (anchor.closest('.news-feed-wrapper') && !anchor.matches('.read-more.internal-link')) return;
  if (anchor.closest(media)) event.preventDefault();
  else followContentLink(event, { forceOverlay: vel.mobile });
}
