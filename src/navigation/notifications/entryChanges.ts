import type { NotificationEntry, NotificationPage } from '../../core/records/notification';
import type { notificationInboxApi } from '../../core/requests/clients/notificationInboxApi';

/** Tells one state of an entry from its others. */
export type EntryVersion = Pick<NotificationEntry, 'id' | 'updatedAt'>;

/** Loads a page of the inbox. */
type Ask = (query: Parameters<typeof notificationInboxApi.inbox>[0]) => Promise<NotificationPage>;

export const isSameVersion = (a: EntryVersion | undefined, b: EntryVersion) =>
  a?.id === b.id && a.updatedAt === b.updatedAt;

/** The entries that have changed since that one, and perhaps some that haven't. */
export async function loadChanges(ask: Ask, since: EntryVersion): Promise<NotificationEntry[]> {
  const changed: NotificationEntry[] = [];
  let cursor: string | undefined;
  do {
    const page = await ask({ limit: 10, cursor, orderBy: 'updated' });
    changed.push(...page.data);
    const isComplete = page.data.some(
      (entry) => isSameVersion(since, entry) || entry.updatedAt < since.updatedAt,
    );
    cursor = isComplete || !page.data.length ? undefined : page.cursor;
  } while (cursor);
  return changed;
}

/** What changed entries mean for a list, the newest first: those that are new to it, and the list with the others. */
export function mergeChanges(entries: NotificationEntry[], changed: NotificationEntry[]) {
  const latest = new Map(changed.map((entry) => [entry.id, entry]));
  const updated = entries.map((entry) => latest.get(entry.id) ?? entry);
  const updatedIds = entries.map(({ id }) => id).filter((id) => latest.delete(id));
  // Older ones come when people scroll there.
  const added = [...latest.values()].filter(({ createdAt }) => createdAt >= entries[0].createdAt);
  return { added: added.sort((a, b) => b.createdAt.localeCompare(a.createdAt)), updated, updatedIds };
}
