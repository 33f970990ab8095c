import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { opensElsewhere } from '../../toolkit/frame/handleContentLinkClick';
import { eventWasPressEnter } from '../../toolkit/links/eventWasPressEnter';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openLink } from '../../toolkit/links/openLink';
import { openPhotos } from '../../toolkit/viewers/photo/openPhotos';

/** Opens a clicked link of a message; pages of the client lie over the conversation on phones. */
export function followLink(event: MouseEvent, anchor: HTMLElement): void {
  if (opensElsewhere(event)) return;
  const path = parseInternalLink(anchor);
  if (path) {
    event.preventDefault();
    navigationMgr.goTo(path, { forceOverlay: vel.mobile });
  } else openLink({ useDefault: vel.native !== 'ios' }, event);
}

/** Opens the photo viewer with all pictures of a conversation, at the one that was chosen. */
export function openImage(event: Event, chosen: HTMLElement, messages: HTMLElement): void {
  if (eventWasPressEnter(event) || chosen.closest('a[href], .loading')) return;
  const images = [...messages.querySelectorAll<HTMLElement>('.type-image img')];
  const items = images.map(({ dataset, title }) => ({
    src: dataset.fullUrl ?? '',
    w: Number(dataset.fullWidth),
    h: Number(dataset.fullHeight),
    title,
  }));
  const position = items.findLastIndex(({ src }) => src === chosen.dataset.fullUrl);
  void openPhotos(items, position);
}
