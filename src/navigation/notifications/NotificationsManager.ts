import { featureFlags } from '../../core/environment/featureFlags';
import { unreadCountService } from '../../core/links/UnreadCountService';
import type { NotificationEntry } from '../../core/records/notification';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { isNotificationCenterEnabled } from '../../core/session/enabledFeatures';
import { i18n } from '../../core/texts/i18n';
import { wait } from '../../core/util/common';
import { defaultOnError } from '../../toolkit/ui/failures';
import { type EntryVersion, isSameVersion, loadChanges, mergeChanges } from './entryChanges';
import { NotificationCenterConstants } from './NotificationCenterConstants';
import { type LoadType, NotificationsState, noteFailure } from './NotificationsState';

/**
 * Keeps the user's notifications up to date. While a list of them is on screen, new ones wait until its
 * reader asks for them, so that nothing moves under a finger. Loads tell whether they went well.
 */
export class NotificationsManager extends NotificationsState {
  /** Where the next older page begins. */
  private cursor?: string;
  /** The latest change that the list has taken over. */
  private lastUpdated?: EntryVersion;
  private hasPendingReload = false;
  private nextPage?: Promise<boolean>;
  private nextCheck?: Promise<boolean>;
  private liveUpdateTimer?: ReturnType<typeof setTimeout>;
  /** Replaced at each start and stop, so that a check that ends after that doesn't plan another one. */
  private polling = {};

  constructor() {
    super();
    unreadCountService.on('hasUnreadsChanged', () => {
      if (authMgr.hasUser() && isNotificationCenterEnabled()) void this.refreshUpdates();
    });
    this.on('pendingUpdates', () => {
      if (!this.isInboxActive && this.hasPendingNewEntries) void this.forceRefreshUpdates();
    });
  }

  get hasMore(): boolean {
    return Boolean(this.cursor);
  }

  /** Loads the list anew; one that is on screen waits unless forced. */
  async reload(force = false): Promise<boolean> {
    if (this.isInitialized && this.isInboxActive && !force) {
      this.hasPendingReload = true;
      return true;
    }
    return this.load('reload', async () => {
      const { data, cursor, newestId, unseen = 0 } = await this.ask({ orderBy: 'created' });
      this.cursor = cursor;
      this.newestId = newestId;
      this.unseen = unseen;
      this.lastUpdated = undefined;
      this.setEntries(data);
      this.hasPendingReload = false;
      this.hasPendingNewEntries = false;
    });
  }

  /** Adds the next older page; calls that come while one is on its way share it. */
  loadMore(): Promise<boolean> {
    this.nextPage ??= this.loadNextPage().finally(() => {
      this.nextPage = undefined;
    });
    return this.nextPage;
  }

  private async loadNextPage(): Promise<boolean> {
    const { cursor } = this;
    if (!cursor) return true;
    let isLate = false;
    const isLoaded = await this.load('loadMore', async () => {
      const page = await this.ask({ cursor, orderBy: 'created' });
      // The list may have begun anew, and ends elsewhere now.
      isLate = cursor !== this.cursor;
      if (isLate) return;
      void this.refreshUnseen(page.unseen);
      this.cursor = page.cursor;
      const older = page.data.filter(({ id }) => !this.getEntryById(id).entry);
      this.setEntries([...this.entries, ...older]);
      this.hasPendingReload = false;
    });
    if (isLate) return this.loadNextPage();
    if (!isLoaded) defaultOnError(i18n.get('notifications.inbox.loading-error'));
    return isLoaded;
  }

  /** Brings in what has waited while the list is on screen, and marks all as seen. */
  async loadNew(): Promise<void> {
    if (!this.isInboxActive) return;
    if (await this.forceRefreshUpdates()) await this.markAsSeen();
    else defaultOnError(i18n.get('notifications.inbox.loading-error'));
  }

  /** Looks for changes again and again, until `stopLiveUpdate`. */
  async startLiveUpdate(): Promise<void> {
    this.stopLiveUpdate();
    if (featureFlags.has('no_polling')) return;
    const { polling } = this;
    await this.refreshUpdates();
    if (polling !== this.polling) return;
    const pause = NotificationCenterConstants.LIVE_UPDATE_INTERVAL;
    this.liveUpdateTimer = setTimeout(() => void this.startLiveUpdate(), pause);
  }

  stopLiveUpdate(): void {
    clearTimeout(this.liveUpdateTimer);
    this.polling = {};
  }

  forceRefreshUpdates(): Promise<boolean> {
    return this.hasPendingReload ? this.reload(true) : this.refreshUpdates(true);
  }

  /** Forced, it takes news also into a list that is on screen. */
  override refreshUpdates(force = false): Promise<boolean> {
    if (force) return this.checkUpdates(true);
    // One change often has several signs at the same moment.
    this.nextCheck ??= wait(0).then(() => {
      this.nextCheck = undefined;
      return this.checkUpdates(false);
    });
    return this.nextCheck;
  }

  private async checkUpdates(force: boolean): Promise<boolean> {
    void authMgr.refreshMenu();
    try {
      const { data, unseen = 0 } = await this.ask({ limit: 1, orderBy: 'updated' });
      const [latest] = data;
      const [isUpToDate] = await Promise.all([
        // Entries that were seen elsewhere needn't wait.
        !latest || this.followChange(latest, force || unseen === 0),
        this.refreshUnseen(unseen),
      ]);
      return isUpToDate;
    } catch (error) {
      return noteFailure(error);
    }
  }

  private async followChange(latest: EntryVersion, force: boolean): Promise<boolean> {
    if (!this.entries.length) return this.reload(force);
    if (isSameVersion(this.lastUpdated, latest) && (force || !this.isInboxActive)) {
      this.hasPendingNewEntries = false;
      return true;
    }
    return this.load('loadUpdates', async () => {
      const newest = this.entries.reduce((a, b) => (a.updatedAt < b.updatedAt ? b : a));
      const changed = await loadChanges((query) => this.ask(query), this.lastUpdated ?? newest);
      this.applyEntryUpdates(changed, latest, force);
    });
  }

  private applyEntryUpdates(changed: NotificationEntry[], latest: EntryVersion, force: boolean): void {
    if (!changed.length) return;
    const { added, updated, updatedIds } = mergeChanges(this.entries, changed);
    const mustWait = this.isInboxActive && !force && added.length > 0;
    this.hasPendingNewEntries = mustWait;
    if (added.length && !mustWait) this.setEntries([...added, ...updated]);
    else if (updatedIds.length) this.setEntries(updated, updatedIds);
    // As long as entries wait, the next check finds them again.
    if (!mustWait) this.lastUpdated = latest;
  }

  private async load(type: LoadType, run: () => Promise<void>): Promise<boolean> {
    this.emitAsync('startedLoading', { type });
    try {
      await run();
      return true;
    } catch (error) {
      return noteFailure(error);
    } finally {
      this.emitAsync('finishedLoading', { type });
    }
  }
}

export const notificationsManager = new NotificationsManager();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.notificationsMgr': NotificationsManager;
  }
}
zarn.setModule('vel.notificationsMgr', notificationsManager);
