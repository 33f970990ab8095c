import { api } from '../../../core/api/api';
import type { LocalizedMap } from '../../../core/records/localized';
import { installationsApi } from '../../../core/requests/clients/InstallationsApi';
import { i18n } from '../../../core/texts/i18n';
import { fits } from '../../frame/options';

export interface PluginOption {
  value: string;
  label: string;
}

/** Options read as their title; some plugins have none. */
function toOption({ id, config }: { id: string; config?: Record<string, unknown> }): PluginOption {
  const titles = config?.localization as LocalizedMap<{ title?: string }> | undefined;
  return { value: id, label: i18n.getContent(titles)?.title || id };
}

/** The plugins that can show in a page and of which the user manages an installation. */
export async function loadPluginTypes(query = ''): Promise<PluginOption[]> {
  const { data } = await api.getManagablePluginTypes();
  const usable = data.filter(
    ({ trustedOrigins, installations }) => trustedOrigins?.length && installations?.total,
  );
  return usable.map(toOption).filter(fits(query));
}

/** The published installations of a plugin that the user manages; none of a plugin that isn't known. */
export async function loadInstallations(pluginId: string, query = ''): Promise<PluginOption[]> {
  if (!pluginId) return [];
  const { data } = await api.getManagedInstallations({ pluginId });
  return data
    .filter(({ published }) => published)
    .map(toOption)
    .filter(fits(query));
}

export const loadInstallation = async ({ value }: PluginOption) =>
  toOption(await installationsApi.getById(value));

/** The plugin of a stored installation; fails unless the user manages it. */
export async function loadTypeOf(installationId: string): Promise<PluginOption> {
  const [{ pluginID }, types] = await Promise.all([
    installationsApi.getById(installationId),
    loadPluginTypes(),
  ]);
  const type = types.find(({ value }) => value === pluginID);
  if (!type) throw new Error(`The plugin ${pluginID} is not managed by this user`);
  return type;
}
