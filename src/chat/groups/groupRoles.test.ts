/*
 * Checks which actions the viewer is offered for a group member, and how promoting, demoting,
 * adding and removing rewrite the group. The tests share one group of two, built anew before each,
 * in which the viewer is the only administrator. The functions change it in place, so the order of
 * calls within a test matters.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Conversation, Participant } from '../../core/records/conversation';
import type { Links } from '../../core/records/link';
import { authMgr } from '../../core/session/authMgr';
import { addMember, demoteMember, getMemberActions, promoteMember, removeMember } from './groupRoles';

vi.spyOn(authMgr, 'getUserId').mockReturnValue('me');

const link = (method: string) => ({ href: '/role', method });
const admin: Links = { admin: link('GET') };
const member = (id: string, links: Links = {}): Participant => ({ id, entityType: 'user', links });
let me: Participant;
let ann: Participant;
let group: Conversation;

beforeEach(() => {
  // The links are spread into an object of their own because demoteMember deletes admin from it;
  // sharing the constant would carry that into later tests.
  me = member('me', { ...admin });
  ann = member('ann', { promote: link('POST') });
  group = {
    id: 'c',
    type: 'group',
    installationID: 'chat',
    participantIDs: ['me', 'ann'],
    participants: { data: [me, ann], total: 2 },
    adminIDs: ['me'],
    links: { leave: link('DELETE') },
    created: '',
  };
});

const offered = (who: Participant, isAdministered = true) =>
  getMemberActions(group, who, isAdministered).map(({ id }) => id);

test('the last administrator stays; others can be promoted or removed', () => {
  expect(offered(me)).toEqual(['openProfile']);
  expect(offered(ann)).toEqual(['openProfile', 'addAdmin', 'removeFromGroup']);
  expect(offered(ann, false)).toEqual(['openProfile']);
  expect(offered({ ...ann, entityType: 'userGroup' } as Participant, false)).toEqual([]);
});

test('with a second administrator the first one can give the rights up, and back', () => {
  // This makes two entries in adminIDs and gives me a demote link derived from its admin link.
  promoteMember(group, member('ann', { ...admin, demote: link('DELETE') }));
  expect(offered(me)).toEqual(['openProfile', 'removeAdmin', 'removeFromGroup']);
  demoteMember(group, me);
  expect(me.links).toEqual({ promote: link('POST') });
  // Read from the group because promoteMember put a new record in place of ann. With one
  // administrator left, her demote link offers nothing.
  const [, promoted] = group.participants?.data ?? [];
  expect(offered(promoted)).toEqual(['openProfile']);
});

test('groups come first, people last, and nobody twice', () => {
  addMember(group, member('bob'));
  addMember(group, member('bob'));
  addMember(group, { ...member('night'), entityType: 'userGroup' } as Participant);
  removeMember(group, 'ann');
  expect(group.participants).toMatchObject({
    total: 3,
    data: [{ id: 'night' }, { id: 'me' }, { id: 'bob' }],
  });
});
