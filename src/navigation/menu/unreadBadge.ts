import { domUtil } from '../../core/dom/domUtil';
import { unreadCountService } from '../../core/links/UnreadCountService';
import type { UnreadMarker } from '../../core/records/unreadMarker';
import { i18n } from '../../core/texts/i18n';

/** Attributes of the badge of a marker, which styles show by its label; nothing when there is nothing unread. */
export function getUnreadAttributes(marker?: UnreadMarker) {
  if (!marker?.number || !marker.ref) return undefined;
  unreadCountService.discoveredUnreadMarker(marker);
  const { ref, number, label, hasMore } = marker;
  return { 'data-ref': ref, 'data-value': number, label: label || `${number}${hasMore ? '+' : ''}` };
}

export const getBadgeClasses = (isBullet: boolean) => `unread-count${isBullet ? ' bullet-unread' : ''}`;

/** What a screen reader says of a badge. */
export function getUnreadText(number: number): string {
  const form = number === 1 ? 'singular' : 'plural';
  return i18n.get(`widget.chat.conversation.unread-conversation.${form}`, [number]);
}

/** The badge of an entry with something unread. */
export function _genUnreadNode(
  marker?: UnreadMarker,
  { isBulletNode = false } = {},
): HTMLElement | undefined {
  const attributes = marker?.present === false ? undefined : getUnreadAttributes(marker);
  return attributes && domUtil.createEl('span', getBadgeClasses(isBulletNode), null, attributes);
}

/** Marks as read what an entry's badge tells of. */
export function resetUnreadMarker(entry: Element): void {
  const badge = entry.querySelector<HTMLElement>('.unread-count');
  const { ref } = badge?.dataset ?? {};
  if (ref && unreadCountService.markRead(ref)) badge?.classList.add('marked');
}
