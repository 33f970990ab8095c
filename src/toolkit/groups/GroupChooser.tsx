import { useQuery } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { api } from '../../core/api/api';
import { queryClient } from '../../core/cache/queryClient';
import type { Group, User } from '../../core/records/user';
import { isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ErrorBlankSlate } from '../frame/ErrorBlankSlate';
import { LoaderWrapper } from '../loader/Loader';
import { groupName } from '../names/names';
import { defaultOnError } from '../ui/failures';
import './groupChooser.css';

const PAGE_SIZE = 100;

interface GroupChooserProps {
  user: Pick<User, 'id' | 'groupIDs'>;
  /** Narrows the list, as the address that opened it asks. */
  filter?: Record<string, string>;
  /** Called when a change has been saved. */
  onSave: () => void;
}

async function loadGroups(userID: string, filter?: Record<string, string>): Promise<Group[]> {
  const groups: Group[] = [];
  for (;;) {
    const paging = { limit: PAGE_SIZE, offset: groups.length };
    const { data, total } = await api.getUserVisibleGroups(userID, { ...filter, ...paging });
    groups.push(...data);
    if (data.length === 0 || groups.length >= total) return groups;
  }
}

/** Whether a change is stored although its answer was lost; without another answer, it counts as not stored. */
async function isStored(groupID: string, joins: boolean): Promise<boolean> {
  const session = await waitForAnswer(api.discover({}, { sessionProcessing: false })).catch(() => undefined);
  const groupIDs = session?.user?.groupIDs;
  return groupIDs !== undefined && groupIDs.includes(groupID) === joins;
}

/** Whether people join the group themselves. */
const isOpen = ({ type, public: isPublic }: Group) => type !== 'conditional' && isPublic !== false;

/** The groups that a user can see, to be joined and left; every choice is saved at once. */
export function GroupChooser({ user, filter, onSave }: GroupChooserProps) {
  const translate = useTranslate();
  const [joined, setJoined] = useState(user.groupIDs ?? []);
  const lastSave = useRef(Promise.resolve());
  const {
    data: groups,
    isError,
    refetch,
  } = useQuery(
    { queryKey: ['groups', user.id, filter], queryFn: () => loadGroups(user.id, filter), staleTime: 0 },
    queryClient,
  );

  const setMembership = (id: string, isMember: boolean) =>
    setJoined((before) => [...before.filter((other) => other !== id), ...(isMember ? [id] : [])]);

  const choose = ({ id }: Group, joins: boolean) => {
    setMembership(id, joins);
    // One after the other, so that the last choice is the one that stays.
    lastSave.current = lastSave.current
      .then(() => waitForAnswer(joins ? api.addGroupUsers(id, user.id) : api.removeGroupUsers(id, user.id)))
      .then(onSave, async (error) => {
        defaultOnError(error);
        if (isAnswerLost(error) && (await isStored(id, joins))) onSave();
        else setMembership(id, !joins);
      });
  };

  if (isError && !groups) return <ErrorBlankSlate onReloadClick={refetch} />;
  if (!groups) return <LoaderWrapper />;
  if (groups.length === 0) return <p>{translate('groupManager.empty')}</p>;
  return (
    <ul className="group-chooser">
      {groups.map((group) => (
        <li key={group.id}>
          <label>
            <input
              type="checkbox"
              checked={joined.includes(group.id)}
              disabled={!isOpen(group)}
              onChange={({ target }) => choose(group, target.checked)}
            />
            <span>
              {groupName(group, true, 'flat')}
              {!isOpen(group) && <small>{translate('groupManager.managed')}</small>}
            </span>
          </label>
        </li>
      ))}
    </ul>
  );
}
