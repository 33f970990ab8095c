import { vel } from '../../core/root/vel';
import { eventWasPressEnter } from '../../toolkit/links/eventWasPressEnter';
import { followLink } from '../../toolkit/links/followLink';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import { openPhotos } from '../../toolkit/viewers/photo/openPhotos';

/** Opens a clicked link of a message; pages of the client lie over the conversation on phones. */
export function openMessageLink(event: MouseEvent, anchor: HTMLAnchorElement): void {
  if (opensElsewhere(event)) return;
  followLink(event, anchor, { wayOut: 'as written', asks: false, data: { forceOverlay: vel.mobile } });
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
