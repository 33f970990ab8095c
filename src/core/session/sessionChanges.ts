import { systemProfileFields } from '../records/branch';
import type { SessionUser } from '../records/user';
import { sessionEvents } from './sessionEvents';

type User = SessionUser | null;

/** Each event with the part that it watches. */
const watched: { part: (user: User) => unknown; announce: (user: User) => void }[] = [
  {
    part: (user) => user?.branch,
    announce: () => sessionEvents.emit('branchChanged'),
  },
  {
    part: (user) => user?.branch?.config,
    announce: () => sessionEvents.emit('branchConfigChanged'),
  },
  {
    part: (user) => [user?.branch?.config?.availableLocales, user?.branch?.config?.defaultLocale],
    announce: () => sessionEvents.emit('branchLocalesChanged'),
  },
  {
    part: (user) => user?.config?.locale,
    announce: () => sessionEvents.emit('userLocaleChanged'),
  },
  {
    part: (user) => user?.rights,
    announce: () => sessionEvents.emit('rightsChanged'),
  },
  {
    part: (user) => user,
    announce: (user) => sessionEvents.emit('userInfoChanged', user),
  },
  {
    part: (user) => systemProfileFields.map((slug) => [user?.[slug], user?.profile?.[slug]]),
    announce: (user) => sessionEvents.emit('userSystemProfileFieldChanged', user),
  },
  {
    part: (user) => user?.config?.notificationSettings,
    announce: (user) =>
      sessionEvents.emit('notificationSettingsChanged', user?.config?.notificationSettings ?? {}),
  },
];

/** How each part read last; as texts, since records are also changed in place. */
let lastSeen: (string | undefined)[] = [];

/** Tells the listeners which parts of the session have changed since the last time. */
export function announceChanges(user: User): void {
  const before = lastSeen;
  const now = watched.map(({ part }) => JSON.stringify(part(user)));
  lastSeen = now;
  watched.forEach(({ announce }, position) => {
    if (now[position] !== before[position]) announce(user);
  });
}
