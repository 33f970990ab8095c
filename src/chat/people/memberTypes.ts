import { api } from '../../core/api/api';
import { sanitize } from '../../core/dom/sanitize';
import type { HypermediaLink } from '../../core/links/HypermediaLink';
import type { Links } from '../../core/records/link';
import type { Paging } from '../../core/records/paging';
import type { Group, User } from '../../core/records/user';
import { i18n } from '../../core/texts/i18n';
import { getMatchedTerm } from '../../toolkit/autocomplete/getMatchedTerm';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { groupName, name } from '../../toolkit/names/names';

/** An access code of the branch. */
type Token = { id: string; name: string };
export type Member = User | Group | Token;

/** Which page of one kind is wanted, with what else the server is told. */
export interface MemberQuery extends Paging {
  extended?: boolean;
  type?: string;
  public?: boolean;
}

/** Where the last page of one kind has ended. */
export interface ResultsMeta {
  hasMore: boolean;
  nextLink: HypermediaLink | null;
}

export interface MemberPage extends Paging {
  data?: Member[];
  total?: number;
  links?: Links;
}

/** One kind of members: where they come from and how they are shown. */
export interface MemberType {
  fetch(
    term: string,
    query: MemberQuery,
    meta?: ResultsMeta,
  ): PromiseLike<MemberPage> & { xhr?: { abort(): void } };
  icon(member: Member): HTMLElement;
  /** What a row says, as plain text. */
  title(member: Member): string;
  /** What people search by, with which the title begins; the whole title unless given. */
  name?(member: Member): string;
  entity: string;
}

const getGroupName = (group: Group) => groupName(group, true, 'flat');
const getTokenName = (token: Token) => sanitize(token.name, 'flat');

export const getUserIcon = (user: User) => getUserPic(user, 24);
export const getGroupIcon = (_group: Group) => createIcon(IconGlyph.group, 'group-pic');

/** The name, and whether the account can't be used yet or any more. */
export function getUserTitle(user: User): string {
  if (user.pending) return name(user) + i18n.get('plugin.add.add-user.pending');
  return name(user) + (user.enabled ? '' : i18n.get('plugin.add.add-user.inactive'));
}

/** The name, with how the group is put together and how many belong to it. */
export function getGroupTitle(group: Group): string {
  const type = group.type === 'conditional' ? ` (${i18n.get('users.groups.type.conditional')})` : '';
  const size = group.users && i18n.get('plugin.add.add-user.groupcount', [group.users.total ?? 0]);
  return getGroupName(group) + type + (size ?? '');
}

/** How members of each sort are shown. */
export const memberLooks = {
  user: { entity: 'user', icon: getUserIcon, name, title: getUserTitle },
  group: { entity: 'group', icon: getGroupIcon, name: getGroupName, title: getGroupTitle },
  token: {
    entity: 'token',
    icon: () => createIcon(IconGlyph.key, 'token-pic'),
    name: getTokenName,
    title: (token: Token) => getTokenName(token) + i18n.get('plugin.add.add-user.token'),
  },
};

const getUsers =
  (filter: { enabled?: boolean; pending?: boolean; sourceType?: string }) =>
  (query: string, { limit, offset, extended }: MemberQuery) =>
    api.getUsers({ query, limit, offset, extended, ...filter });

/** The kinds that can be searched everywhere, in the order in which they are listed. */
export const memberTypes: { [key: string]: MemberType } = {
  tokens: {
    ...memberLooks.token,
    fetch: (term, { offset = 0, limit = 0 }) =>
      api.getBranchTokens({ limit: 1000 }).map(({ data }) => {
        const found = data.filter((token) => !term || getMatchedTerm(token.name, term));
        const tokens = found.map((token) => ({ id: token.name, ...token }));
        return { total: tokens.length, data: tokens.slice(offset, offset + limit) };
      }),
  },
  groups: {
    ...memberLooks.group,
    fetch: (query, { type, public: isPublic, limit, offset }) =>
      api.getManagedGroups({ query, type, public: isPublic, limit, offset }),
  },
  users: { ...memberLooks.user, fetch: getUsers({ enabled: true }) },
  users_pending: { ...memberLooks.user, fetch: getUsers({ enabled: false }) },
  users_inactive: {
    ...memberLooks.user,
    fetch: getUsers({ pending: true, sourceType: 'invite_mail,bonding,user_directory,open_id' }),
  },
};
