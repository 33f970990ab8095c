import { api } from '../../../core/api/api';
import type { User } from '../../../core/records/user';
import { getFullName, getUserText } from '../../../toolkit/avatars/userNames';
import { canConfigureWidgets } from '../../frame/options';
import type { OptionPage } from '../../kit/GroupSelectField';

export interface UserOption {
  id: string;
  label: string;
  /** Is there once the server has named the user. */
  user?: User;
}

const PAGE_SIZE = 10;

const toOption = (user: User): UserOption => ({
  id: user.id,
  label: getFullName(user) || getUserText(user, 'publicEmailAddress'),
  user,
});

/** The next colleagues that match the query; who configures widgets also finds those who have not signed in yet. */
export async function loadUserOptions(
  query: string,
  loaded: readonly UserOption[],
): Promise<OptionPage<UserOption>> {
  const filter = `corvane.status eq "activated" ${canConfigureWidgets() ? 'or corvane.status eq "pending"' : ''}`;
  const page = await api.getUsers({ query, limit: PAGE_SIZE, offset: loaded.length, filter });
  const options = (page.data ?? []).map(toOption);
  return { options, hasMore: page.total > (page.offset ?? 0) + options.length };
}

export const loadUserOption = ({ id }: UserOption) => api.getUser(id).then(toOption);
