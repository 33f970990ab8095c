/*
 * Draws one row of the feed as a link that carries the role of an article. A click marks the entry
 * as read and follows its link, while Space, the read switch and, on phones, a swipe all run the
 * same `mark` action, which toggles the state. The index and size come from the list, which keeps
 * only part of its rows in the DOM. Keys not handled here bubble up to that list, which moves the
 * focus.
 */
import type { KeyboardEvent, MouseEvent } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import type { NotificationEntry } from '../../core/records/notification';
import { vel } from '../../core/root/vel';
import { PostReferrer, postReferrerStore } from '../../core/tracking/postReferrerStore';
import { followLink } from '../../toolkit/links/followLink';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import { Loader } from '../../toolkit/loader/Loader';
import { useAction } from '../../toolkit/ui/useAction';
import { NotificationCenterConstants } from './NotificationCenterConstants';
import { NotificationContent } from './NotificationContent';
import { notificationsManager } from './NotificationsManager';
import { ReadSwitch } from './ReadSwitch';
import { SwipeToMark } from './SwipeToMark';
import './notificationEntry.css';

interface NotificationEntryRowProps {
  entry: NotificationEntry;
  index: number;
  /** How many entries there are. */
  inboxSize: number;
  /** Whether the row lies in the visible part of the list. */
  isVisible: boolean;
  /** Whether no visible row lies above it. */
  isFirst: boolean;
}

/** A notification in the list: it opens what it tells of, and can be marked as read or unread. */
export function NotificationEntryRow({
  entry,
  index,
  inboxSize,
  isVisible,
  isFirst,
}: NotificationEntryRowProps) {
  const { id, readAt, content } = entry;
  // The direction is chosen from the current `readAt`, so one action serves every control that
  // marks the entry.
  const [isMarking, mark] = useAction(() =>
    readAt ? notificationsManager.markEntryAsUnread(id) : notificationsManager.markEntryAsRead(id),
  );
  const link = sanitizeURL(content.link);
  // Set only when the link leads into the app. It then decides three things: the address shown,
  // whether a new window is the target, and whether the click may reach the page around the list.
  const path = parseInternalLink(null, link);

  const open = (event: MouseEvent<HTMLAnchorElement>) => {
    // Comes before the check below, so an entry opened in another tab counts as read too. It isn't
    // awaited, so following the link doesn't wait for it.
    void notificationsManager.markEntryAsRead(id);
    // The browser handles such a click by itself, so neither the referrer nor `followLink` comes
    // into play.
    if (opensElsewhere(event)) return;
    // The page around the list would open it once more.
    if (!path) event.stopPropagation();
    const beforeGoing = () => postReferrerStore.setPostReferrer(PostReferrer.NC);
    followLink(event, event.currentTarget, { wayOut: 'as written', asks: false, beforeGoing });
  };

  const markBySpace = (event: KeyboardEvent) => {
    // Enter is left to the browser, which follows the link, and the arrow keys go on to the list.
    if (event.key !== NotificationCenterConstants.KEYS.SPACE) return;
    // Space would otherwise scroll the page.
    event.preventDefault();
    event.stopPropagation();
    void mark();
  };

  const classes = [
    NotificationCenterConstants.ENTRY_CLASS,
    isVisible ? 'is-visible' : 'not-visible',
    readAt ? 'read' : 'unread',
  ];
  // Built from the entry's id to keep them apart between rows; NotificationContent puts them on
  // the caption and the text that the link refers to.
  const label = `notification-${id}-label`;
  const description = `notification-${id}-description`;
  // Created once but placed by platform: inside the link on desktops, beside it within SwipeToMark
  // on phones.
  const readSwitch = <ReadSwitch isRead={Boolean(readAt)} isFirst={isFirst} onToggle={mark} />;
  // ARIA counts positions from one, so index 0 becomes 1. Position and size must be spelled out
  // because rows outside the rendered range are absent from the DOM.
  const row = (
    // biome-ignore lint/a11y: the list is a feed, whose articles are links.
    <a
      className={classes.join(' ')}
      role="article"
      href={path ?? link}
      target={path ? undefined : '_blank'}
      rel="noopener noreferrer"
      aria-labelledby={label}
      aria-describedby={description}
      aria-posinset={index + 1}
      aria-setsize={inboxSize}
      onClick={open}
      onKeyDown={markBySpace}
    >
      <NotificationContent entry={entry} ids={{ label, description }} />
      {!vel.mobile && readSwitch}
      {isMarking && (
        <span className="in-progress-overlay">
          <Loader />
        </span>
      )}
    </a>
  );
  if (!vel.mobile) return row;
  return (
    <SwipeToMark isRead={Boolean(readAt)} isMarking={isMarking} onMark={mark}>
      {row}
      {readSwitch}
    </SwipeToMark>
  );
}
