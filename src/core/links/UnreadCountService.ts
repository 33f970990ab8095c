import { Emitter } from '../events/Emitter';
import type { Links } from '../records/link';
import type { MenuNode } from '../records/menu';
import type { UnreadMarker } from '../records/unreadMarker';
import { zarn } from '../registry/zarn';
import { authMgr } from '../session/authMgr';
import { linkStore } from './LinkStore';

interface UnreadEvents {
  hasUnreadsChanged: { oldValue?: string; newValue?: string };
}

/** Knows how much is unread in all, and marks things as read. */
class UnreadCountService extends Emitter<UnreadEvents> {
  readonly ACTIONS = { HAS_UNREADS_CHANGED: 'hasUnreadsChanged' } as const;
  private label?: string;
  private hasUnseen = false;
  /** What each marker said when it was last noted, by reference. */
  private readonly seenMarkers = new Map<string, string>();

  constructor() {
    super();
    authMgr.on('menuRefreshed', (root) => this.refreshGlobalUnreadCount(root));
  }

  /** Asks for the menu again, which tells what is unread. */
  pollUnreads(): Promise<void> {
    return authMgr.refreshMenu();
  }

  /** Takes note of an unread marker that a page shows, so that it can be marked as read. */
  discoveredUnreadMarker(marker: UnreadMarker): void {
    linkStore.addLinksFromEntity(marker);
    const { ref = '', number, label, hasMore, present } = marker;
    const state = JSON.stringify([number, label, hasMore, present]);
    // The menu draws its markers after each load; only one that says something new asks for another load.
    if (this.seenMarkers.get(ref) === state) return;
    this.seenMarkers.set(ref, state);
    void this.pollUnreads();
  }

  /** The text for everything that is unread ("12", "99+"), nothing when all is read. */
  getGlobalUnreadCount(): string | undefined {
    return this.label;
  }

  getGlobalUnreadCountNumber(): number | undefined {
    const count = Number.parseInt(this.label ?? '', 10);
    return Number.isNaN(count) ? undefined : count;
  }

  hasUnseenNotifications(): boolean {
    return this.hasUnseen;
  }

  toggleUnseenNotifications(hasUnseen: boolean): void {
    if (hasUnseen === this.hasUnseen) return;
    this.hasUnseen = hasUnseen;
    this.emit('hasUnreadsChanged', { oldValue: this.label, newValue: this.label });
  }

  /** Takes the text for everything unread from the menu's root. */
  refreshGlobalUnreadCount(root: MenuNode): void {
    const oldValue = this.label;
    const newValue = root.unreadMarker?.label;
    if (newValue === oldValue) return;
    this.label = newValue;
    this.emit('hasUnreadsChanged', { oldValue, newValue });
  }

  /** Marks what a known marker stands for as read; false when the server doesn't offer it. */
  markRead(ref: string): boolean {
    const link = linkStore.getLink(ref, 'delete');
    link?.perform().done(() => {
      this.seenMarkers.delete(ref);
      void this.pollUnreads();
    });
    return Boolean(link);
  }

  /** Marks a record as read through its own link. */
  markAsRead(entity: { links?: Links }): void {
    linkStore.performAction(entity, 'delete')?.done(() => void this.pollUnreads());
  }

  /** Marks as read what the user has just been shown. */
  handleUnread(marker?: UnreadMarker | null): void {
    if (!marker) return;
    this.discoveredUnreadMarker(marker);
    if (marker.ref) this.markRead(marker.ref);
  }
}

export const unreadCountService = new UnreadCountService();

declare module '../registry/modules' {
  interface RegistryModules {
    'corvane.unreadCountService': UnreadCountService;
  }
}
zarn.setModule('corvane.unreadCountService', unreadCountService);
