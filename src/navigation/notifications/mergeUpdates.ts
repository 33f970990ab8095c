import type { NotificationEntry } from '../../core/records/notification';

/** What changed entries mean for a list, the newest first: those that are new to it, and the list with the others. */
export function mergeUpdates(entries: NotificationEntry[], changed: NotificationEntry[]) {
  const latest = new Map(changed.map((entry) => [entry.id, entry]));
  const updated = entries.map((entry) => latest.get(entry.id) ?? entry);
  const updatedIds = entries.map(({ id }) => id).filter((id) => latest.delete(id));
  // Older ones come when people scroll there.
  const added = [...latest.values()].filter(({ createdAt }) => createdAt >= entries[0].createdAt);
  return { added: added.sort((a, b) => b.createdAt.localeCompare(a.createdAt)), updated, updatedIds };
}
