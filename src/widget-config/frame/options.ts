import { api } from '../../core/api/api';
import type { LocalizedMap } from '../../core/records/localized';
import { installationsApi } from '../../core/requests/clients/InstallationsApi';
import { menuApi } from '../../core/requests/clients/MenuApi';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { GroupOption, OptionPage } from '../kit/GroupSelectField';

/** A page or channel that a widget can show. */
export interface SourceOption {
  label: string;
  value: string;
  /** Of a channel. */
  contentType?: string;
}

const PAGE_SIZE = 10;

/** Whether the user may say for whom a widget shows. */
export function canConfigureWidgets(): boolean {
  const role = authMgr.getUser()?.role?.type;
  const isEditor = role === 'admin' || role === 'editor';
  return isEditor || ['ACCESS_ADMIN', 'CREATE_INSTALLATION'].every((right) => authMgr.hasRight(right));
}

/** The next groups that the user manages and that match the query; none when they can't be had. */
export async function loadGroupOptions(
  query: string,
  loaded: readonly unknown[] = [],
): Promise<OptionPage<GroupOption>> {
  try {
    const page = await api.getManagedGroups({ query, limit: PAGE_SIZE, offset: loaded.length });
    const options = (page.data ?? []).map(({ id, lastName }) => ({ id, label: lastName }));
    return { options, hasMore: page.total > (page.offset ?? 0) + options.length };
  } catch {
    return { options: [], hasMore: false };
  }
}

export const loadGroupName = ({ id }: GroupOption) =>
  api.getGroup(id).then(({ lastName }) => ({ label: lastName }));

/** A page or channel, with the title that suits the editor best. */
const toOption = (record: {
  id: string;
  config?: { localization?: LocalizedMap<{ title?: string }> };
}): SourceOption => ({
  label: i18n.getContent(record.config?.localization)?.title ?? '',
  value: record.id,
});

/** Whether a word of an option begins like the query, which may go on over several words. */
export const fits =
  (query: string) =>
  ({ label }: { label: string }): boolean =>
    ` ${label.toLowerCase()}`.includes(` ${query.trim().toLowerCase()}`);

/** The news pages whose title fits the query. */
export async function loadNewsPageOptions(query = ''): Promise<SourceOption[]> {
  const { data = [] } = await menuApi.getNewsPages(query);
  return data.map(toOption).filter(fits(query));
}

export const loadNewsPageName = async ({ value }: SourceOption) => toOption(await menuApi.getMenuItem(value));

/** The channels that the user manages and that match the query. */
export async function loadManagedChannelOptions(query?: string): Promise<SourceOption[]> {
  const { data = [] } = await installationsApi.getManagedNewsChannels(query);
  return data.map((channel) => ({ ...toOption(channel), contentType: channel.contentType }));
}

export async function loadChannelName({ value }: SourceOption): Promise<SourceOption> {
  const channel = await installationsApi.getById(value);
  return { ...toOption(channel), contentType: channel.contentType };
}
