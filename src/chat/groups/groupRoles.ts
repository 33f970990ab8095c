/*
 * Derives the menu of a group member from the links on the record and the number of
 * administrators, and keeps the group in step when roles or membership change. The changing
 * functions write to the group they are given and return nothing, so a new menu takes another call
 * of getMemberActions. The count rests on adminIDs, which is why promoting, demoting and removing
 * rewrite it too.
 */
import type { Conversation, Participant } from '../../core/records/conversation';
import { authMgr } from '../../core/session/authMgr';
import type { SelectItem } from '../../toolkit/dialog/DialogOptions';
import { getText } from './getText';

export const isOwnID = (id: string): boolean => id === authMgr.getUserId();

export const countAdmins = ({ adminIDs = [] }: Conversation): number => adminIDs.length;

/** What the viewer can do with a member. A group is never left without an administrator. */
export function getMemberActions(
  group: Conversation,
  member: Participant,
  isAdministered: boolean,
): SelectItem[] {
  const { id, entityType, links } = member;
  if (!id) return [];
  const isOwn = isOwnID(id);
  const hasOtherAdmins = countAdmins(group) > 1;
  // Someone with an admin link may go only while adminIDs has at least two entries, and the viewer
  // also needs the group's leave link. So a sole administrator gets neither this nor removeAdmin.
  const mayGo = (!links?.admin || hasOtherAdmins) && (!isOwn || group.links?.leave);
  const profile = entityType === 'userGroup' ? [] : [{ id: 'openProfile', text: getText('profile') }];
  if (!isAdministered) return profile;
  return [
    ...profile,
    ...(links?.promote ? [{ id: 'addAdmin', text: getText('admin.add') }] : []),
    ...(links?.demote && hasOtherAdmins
      ? [{ id: 'removeAdmin', text: getText(isOwn ? 'admin.remove.self' : 'admin.remove') }]
      : []),
    ...(mayGo
      ? [{ id: 'removeFromGroup', text: getText(isOwn ? 'leave' : 'member.remove'), classes: 'negative' }]
      : []),
  ];
}

/** Takes over that a member has become an administrator, as the server tells. */
export function promoteMember(group: Conversation, promoted: Participant): void {
  const { participants, adminIDs = [] } = group;
  if (!participants?.data) return;
  // Who was alone with the rights can give them up from now on.
  const former = participants.data.find(({ id }) => adminIDs.length === 1 && id === adminIDs[0]);
  // With adminIDs ['me'], promoting ann gives me a DELETE link to the address of its admin link. A
  // demote link that is already there stays.
  if (former?.links?.admin && !former.links.demote) {
    former.links.demote = { href: former.links.admin.href, method: 'DELETE' };
  }
  participants.data = participants.data.map((member) => (member.id === promoted.id ? promoted : member));
  // Dropping the ID before appending it keeps a repeated promotion from counting twice.
  group.adminIDs = [...adminIDs.filter((id) => id !== promoted.id), promoted.id];
}

/** Takes over that a member is no administrator any more. */
export function demoteMember(group: Conversation, { id, links }: Participant): void {
  group.adminIDs = group.adminIDs?.filter((admin) => admin !== id);
  if (!links?.demote || !links.admin) return;
  // Built before the deletes, as it takes its address from the demote link.
  links.promote = { href: links.demote.href, method: 'POST' };
  delete links.admin;
  delete links.demote;
}

export function addMember(group: Conversation, member: Participant): void {
  // An earlier entry with the same ID is dropped first, so adding again replaces the member and
  // total stays right.
  const others = (group.participants?.data ?? []).filter(({ id }) => id !== member.id);
  const data = member.entityType === 'userGroup' ? [member, ...others] : [...others, member];
  group.participants = { data, total: data.length };
}

export function removeMember(group: Conversation, id: string): void {
  const data = (group.participants?.data ?? []).filter((member) => member.id !== id);
  group.participants = { data, total: data.length };
  group.adminIDs = group.adminIDs?.filter((admin) => admin !== id);
}
