/*
 * The menu item id from the route is resolved in two steps: the entry of the menu names an
 * installation, and the installation's pluginID finds the plugin in authMgr. A loading view, a
 * not-found view or a short text stands in wherever this chain is not complete. What is handed on
 * in the end is the client configuration together with the installation.
 */
import { useCallback } from 'react';
import { useParams } from 'react-router';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { useMenuItemModel } from '../../navigation/menu/useMenuItemModel';
import { LoadingView } from '../../shell/routed/LoadingView';
import { NotFoundView } from '../../shell/routed/NotFoundView';
import { useInstallation } from '../../shell/routed/useInstallation';
import { WebComponentPlugin } from './WebComponentPlugin';

/** A plugin that an entry of the menu leads to. */
export function RoutedPluginPage() {
  const { menuItemId } = useParams();
  const translate = useTranslate();
  const item = useMenuItemModel(menuItemId);
  const installation = useInstallation(item.result?.installationId);
  const { refresh: refreshItem } = item;
  const { refresh: refreshInstallation } = installation;
  // The entry is fetched before its installation, and if that fails, the installation is not asked
  // for.
  const refresh = useCallback(
    () => refreshItem().then(refreshInstallation),
    [refreshItem, refreshInstallation],
  );
  const plugin = installation.result && authMgr.getPlugin(installation.result.pluginID);

  // Has to come before the check for results, or a lookup still under way would show as not found.
  if (item.isLoading || installation.isLoading) return <LoadingView />;
  if (!installation.result || !plugin) return <NotFoundView reload={refresh} />;
  if (!plugin.webcomponentPlugin) return translate('plugin.not-implemented');
  const config = plugin.webcomponentConfigs?.Client;
  if (config?.tags?.client) return <WebComponentPlugin config={config} installation={installation.result} />;
  console.error('Configuration error, client webcomponentConfig is undefined.');
  return <NotFoundView reload={refresh} />;
}
