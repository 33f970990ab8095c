/*
 * Resolves the id in the route to an entry of the menu and then to the installation it names, and
 * shows that as a page with header and body. One refresh function serves the whole page: it is
 * registered through useRefresh and handed to the body and the not-found view.
 */
import { useCallback, useRef } from 'react';
import { useLocation, useParams } from 'react-router';
import { featureFlags } from '../../core/environment/featureFlags';
import type { Installation } from '../../core/records/installation';
import { AppStore } from '../../core/store/AppStore';
import { installationCache } from '../../core/store/installationSlice';
import { useMenuItemModel } from '../../navigation/menu/useMenuItemModel';
import { LoadingView } from '../../shell/routed/LoadingView';
import { NotFoundView } from '../../shell/routed/NotFoundView';
import { RoutedHeader } from '../../shell/routed/RoutedHeader';
import { useAdminHeaderButtons } from '../../shell/routed/useAdminHeaderButtons';
import { useInstallation } from '../../shell/routed/useInstallation';
import { usePageClasses } from '../../shell/routed/usePageClasses';
import { useRefresh } from '../../shell/routed/useRefresh';
import { StaticPageBody } from '../pages/StaticPageBody';
import type { LiveText } from '../richText/LiveText';

/**
 * Stands outside the component, so the body gets the same function on each rendering.
 */
const keepPage = (page: Installation) => void AppStore.dispatch(installationCache(page));

/** A content page that an entry of the menu leads to. */
export function RoutedStaticPage() {
  const { id } = useParams();
  const { hash } = useLocation();
  const item = useMenuItemModel(id);
  const { installationId } = item.result ?? {};
  const installation = useInstallation(installationId);
  const buttons = useAdminHeaderButtons('page', installationId);
  const { refresh: refreshItem } = item;
  const { refresh: refreshInstallation } = installation;
  // Null until the body or something in it fills it, which is why refresh calls through `?.`.
  const text = useRef<Pick<LiveText, 'refreshWidgets'>>(null);
  // The order counts: entry, then installation, then the widgets in the text. If one of the first
  // two fails, the rest is skipped.
  const refresh = useCallback(async () => {
    await refreshItem();
    await refreshInstallation();
    text.current?.refreshWidgets();
  }, [refreshItem, refreshInstallation]);
  useRefresh(refresh);
  // While the entry is loading there is no installationId, so that class is left out at first.
  // Like the other hooks, this has to stand before the early returns.
  usePageClasses(
    'staticPage',
    `plugin-${id}`,
    installationId && `plugin-${installationId}`,
    featureFlags.has('on_page_search') && 'with-on-page-search',
  );

  if (item.isLoading || installation.isLoading) return <LoadingView pluginId="page" />;
  if (!item.result || !installation.result) return <NotFoundView pluginId="page" reload={refresh} />;
  return (
    <>
      <RoutedHeader title={item.result.title} {...buttons} />
      <StaticPageBody
        page={installation.result}
        text={text}
        refresh={refresh}
        onTranslate={keepPage}
        hash={hash}
      />
    </>
  );
}
