import { cacheMgr } from '../../core/cache/cacheMgr';
import { protectUnsent } from '../../core/navigation/renewClient';
import type { Conversation } from '../../core/records/conversation';
import { keepOverRestart } from '../../core/session/keepOverRestart';

type Group = Pick<Conversation, 'id' | 'installationID'>;

/** Titles that administrators have typed, by the group. Each is there until it is saved or discarded. */
const titles = new Map<string, string>();
const getPlace = ({ installationID, id }: Group) => `${installationID} ${id}`;

protectUnsent({
  /** Nobody can use the title of a group that has ended. */
  get size() {
    const groups = [...titles.keys()].map((place) => place.split(' '));
    return groups.filter(([installationID, id]) => cacheMgr.getConversation(id, installationID)).length;
  },
});
const restore = keepOverRestart('groupTitles', () => [...titles]);

export function getTypedTitle(group: Group): string | undefined {
  for (const [place, title] of restore()) titles.set(place, title);
  return titles.get(getPlace(group));
}

export function keepTypedTitle(group: Group, title: string): void {
  titles.set(getPlace(group), title);
}

export function forgetTypedTitle(group: Group): void {
  titles.delete(getPlace(group));
}
