import { describeFailure } from '../../core/errors/describeFailure';
import { Emitter } from '../../core/events/Emitter';
import type { NotificationEntry, NotificationPage } from '../../core/records/notification';
import { notificationInboxApi } from '../../core/requests/clients/notificationInboxApi';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { i18n } from '../../core/texts/i18n';
import { defaultOnError } from '../../toolkit/ui/failures';

type Query = Parameters<typeof notificationInboxApi.inbox>[0];

/** What an odd entry lacks is empty, so that it can stand between the others. */
const nothing = { createdAt: '', updatedAt: '', content: {} };
const complete = ({ data = [], ...page }: NotificationPage): NotificationPage => ({
  ...page,
  data: data.map((entry) => ({ ...nothing, ...entry })),
});

export type LoadType = 'reload' | 'loadMore' | 'loadUpdates';

/** All are emitted asynchronously, when the change that they tell of is complete. */
interface NotificationEvents {
  /** The list has changed; `updates` names the rows that changed in place, none when it is another list. */
  entriesUpdated: { entries: NotificationEntry[]; updates: { id: string; index: number }[] };
  unseenCount: { unseen: number };
  pendingUpdates: { hasPendingUpdates: boolean };
  startedLoading: { type: LoadType };
  finishedLoading: { type: LoadType };
}

/** Checks go on by themselves, so nobody is told of one that fails. */
export function noteFailure(error: unknown): false {
  console.warn('The notifications are not up to date:', describeFailure(error));
  return false;
}

/** What the client knows of the user's notifications, and what the user marks there. Each change is announced. */
export abstract class NotificationsState extends Emitter<NotificationEvents> {
  /** The newest first, as far as people have scrolled. */
  entries: NotificationEntry[] = [];
  /** Whether the list has been loaded, be it empty or not. */
  isInitialized = false;
  /** Up to this one the server can mark all as seen. */
  protected newestId?: string;
  private entryIdToIndex = new Map<string, number>();
  private unseenCount = 0;
  private isOnScreen = false;
  private hasNewEntries = false;
  /** How often the user has marked something. */
  private marks = 0;

  /** How many notifications the user hasn't seen, as the server last said. */
  get unseen(): number {
    return this.unseenCount;
  }

  set unseen(unseen: number) {
    if (unseen === this.unseenCount) return;
    this.unseenCount = unseen;
    this.emitAsync('unseenCount', { unseen });
    if (this.isOnScreen && unseen > 0) this.hasPendingNewEntries = true;
  }

  /** Whether the user can see a list of the entries; the list says so. */
  get isInboxActive(): boolean {
    return this.isOnScreen;
  }

  set isInboxActive(isActive: boolean) {
    if (isActive === this.isOnScreen) return;
    this.isOnScreen = isActive;
    this.announcePending();
  }

  /** Whether the server has new entries that the list doesn't hold. */
  get hasPendingNewEntries(): boolean {
    return this.hasNewEntries;
  }

  set hasPendingNewEntries(hasPending: boolean) {
    if (hasPending === this.hasNewEntries) return;
    this.hasNewEntries = hasPending;
    this.announcePending();
  }

  /** Whether new entries wait until the reader of the list asks for them. */
  get hasPendingUpdates(): boolean {
    return this.isOnScreen && this.hasNewEntries;
  }

  /** The entry with its place in the list, which is -1 for one that isn't loaded. */
  getEntryById(id: string): { entry?: NotificationEntry; index: number } {
    const index = this.entryIdToIndex.get(id) ?? -1;
    return { entry: this.entries[index], index };
  }

  /** Replaces the list; the ids are those of entries that changed in place. */
  setEntries(entries: NotificationEntry[], updatedIds: string[] = []): void {
    this.entries = entries;
    this.isInitialized = true;
    this.entryIdToIndex = new Map(entries.map(({ id }, index) => [id, index]));
    const updates = updatedIds.map((id) => ({ id, index: this.getEntryById(id).index }));
    this.emitAsync('entriesUpdated', { entries, updates });
  }

  updateEntry(id: string, changes: Partial<NotificationEntry>): void {
    const change = (entry: NotificationEntry) => (entry.id === id ? { ...entry, ...changes } : entry);
    if (this.entryIdToIndex.has(id)) this.setEntries(this.entries.map(change), [id]);
  }

  /** Asks whether anything has changed, and takes it over. */
  abstract refreshUpdates(): Promise<boolean>;

  /** Takes over how many are unseen, and up to which one they can be marked as seen. */
  async refreshUnseen(unseen?: number): Promise<void> {
    if (unseen === 0) {
      this.unseen = 0;
      return;
    }
    try {
      const page = await this.ask({ limit: 1, orderBy: 'created' });
      this.newestId = page.newestId;
      this.unseen = page.unseen ?? 0;
    } catch (error) {
      noteFailure(error);
    }
  }

  async markEntryAsRead(id: string): Promise<void> {
    const { entry } = this.getEntryById(id);
    if (!entry || entry.readAt) return;
    const isMarked = await this.mark('entry.mark-as-read', notificationInboxApi.markAsRead(id));
    if (isMarked) this.updateEntry(id, { readAt: new Date().toISOString() });
  }

  async markEntryAsUnread(id: string): Promise<void> {
    if (!this.getEntryById(id).entry?.readAt) return;
    const isMarked = await this.mark('entry.mark-as-unread', notificationInboxApi.markAsUnread(id));
    if (isMarked) this.updateEntry(id, { readAt: undefined });
  }

  /** Marks the whole inbox as seen, up to its newest entry. */
  async markAsSeen(): Promise<void> {
    const { newestId } = this;
    if (!this.unseen || !newestId) return;
    if (!(await this.mark('mark-as-seen', notificationInboxApi.markAsSeen(newestId)))) return;
    this.newestId = undefined;
    this.unseen = 0;
  }

  private async mark(what: string, request: Promise<void>): Promise<boolean> {
    try {
      await waitForAnswer(request);
      this.marks += 1;
      return true;
    } catch {
      defaultOnError(i18n.get(`notifications.${what}.error`));
      // If only the answer was lost, it is marked all the same.
      void this.refreshUpdates();
      return false;
    }
  }

  /** Asks for a page of the inbox. An answer from before the user marked something would undo that on screen. */
  protected async ask(query: Query): Promise<NotificationPage> {
    const { marks } = this;
    const page = await notificationInboxApi.inbox(query);
    return marks === this.marks ? complete(page) : this.ask(query);
  }

  private announcePending(): void {
    this.emitAsync('pendingUpdates', { hasPendingUpdates: this.hasPendingUpdates });
  }
}
