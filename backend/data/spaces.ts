import { groupID } from './groups';
import { idOf } from './ids';
import { channelID } from './news';
import type { Person, StoredSpace, World } from './World';

/** The company's content: most of it is everybody's, and some teams have a part of their own. */
export const createSpaces = (branchID: string): StoredSpace[] => [
  // The space of everybody has the company's id; what no other space holds is there.
  { id: branchID, name: 'Kesmo', accessorIDs: [branchID], installationIDs: new Set() },
  {
    id: idOf('space plants'),
    name: 'Plants',
    accessorIDs: [groupID('night-shift'), groupID('production')],
    installationIDs: new Set(['plants', 'safety'].map(channelID)),
  },
  { id: idOf('space management'), name: 'Management', accessorIDs: [], installationIDs: new Set() },
];

/** Who administrates everything sees every space, all others see those that are open to them. */
export const spacesOf = ({ spaces, branch }: World, { id, groupIDs, role }: Person): StoredSpace[] =>
  [...spaces.values()].filter(
    ({ accessorIDs }) =>
      role === 'administrator' ||
      [branch.id, id, ...groupIDs].some((accessor) => accessorIDs.includes(accessor)),
  );

/** Whether the channel or page belongs to the space. */
export function holds({ spaces, branch }: World, space: StoredSpace, installationID: string): boolean {
  const owner = [...spaces.values()].find(({ installationIDs }) => installationIDs.has(installationID));
  return (owner?.id ?? branch.id) === space.id;
}
