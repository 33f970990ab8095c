import { protectUnsent } from '../../core/navigation/renewClient';
import { keepOverRestart } from '../../core/session/keepOverRestart';

/** Titles that administrators have typed, by the id of the group. Each is there until it is saved or discarded. */
const titles = new Map<string, string>();
protectUnsent(titles);
const restore = keepOverRestart('groupTitles', () => [...titles]);

export function getTypedTitle(groupID: string): string | undefined {
  for (const [id, title] of restore()) titles.set(id, title);
  return titles.get(groupID);
}

export function keepTypedTitle(groupID: string, title: string): void {
  titles.set(groupID, title);
}

export function forgetTypedTitle(groupID: string): void {
  titles.delete(groupID);
}
