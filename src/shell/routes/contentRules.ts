import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import type { PathValues } from './pathPattern';
import { type RouteRequest, type Rule, routedPage } from './rule';

/** An id in a content address names a menu item, or an installation when "i" follows it. */
export function contentOwner({ id, i }: PathValues): { installationID?: string; menuItemID?: string } {
  return i ? { installationID: id } : { menuItemID: id };
}

const isSignedIn = () => Boolean(authMgr.getUser());

const routedContent = {
  ...routedPage,
  data: ({ plugin, id }: PathValues, { path, data }: RouteRequest) => ({
    url: path,
    menuItemID: plugin === 'page' ? id : undefined,
    forceOverlay:
      Boolean(data?.forceOverlay) ||
      (vel.mobile && ['article', 'update', 'picture', 'post'].includes(id ?? '')) ||
      undefined,
  }),
};

/** Content that the newer pages show; it comes before every other content rule. */
export const routedContentRules: Rule[] = [
  {
    path: '/content/:plugin(news|page)/:id?',
    when: (_, { data }) =>
      featureFlags.has('ostrelan_client_pages_rework') && !data?.preventRoutedPageNavigation,
    ...routedContent,
  },
  {
    path: '/content/:plugin/:id?',
    when: ({ plugin = '' }) => Boolean(authMgr.getPlugin(plugin)?.webcomponentPlugin),
    ...routedContent,
  },
];

/** Pages and plugins of the branch menu. */
export const contentRules: Rule[] = [
  {
    path: '/content/:pageType(page|embed)/:id/:i(i)?',
    page: 'vel.ui.staticPage',
    data: (values) => ({ pageType: values.pageType, ...contentOwner(values) }),
  },
  {
    path: '/content/network/:id/:i(i)?',
    when: () => isSignedIn() && featureFlags.has('new_employee_dir'),
    page: 'EmployeeDirectoryPage',
    data: contentOwner,
  },
  {
    path: '/content/network/:id/:i(i)?',
    when: () => isSignedIn() && featureFlags.has('preview_employee_directory_search_desktop'),
    page: 'EmployeeDirectorySearchPage',
    data: contentOwner,
  },
  { path: '/content/network/:id/:i(i)?', when: isSignedIn, page: 'vel.ui.network', data: contentOwner },
];

/** The query that goes on to a plugin: that of the link, without a session that the client was opened with. */
function getPluginQuery({ data }: RouteRequest): string {
  const query = data?.search ?? (vel.mobile ? '' : window.location.search);
  const parts = query.replace(/^\?/, '').split('&');
  const ownParts = parts.filter((part) => part && !/^sessionID(=|$)/i.test(part));
  return ownParts.length ? `?${ownParts.join('&')}` : '';
}

/** Every plugin that has no page of its own in the client. */
export const pluginRule: Rule = {
  path: '/content/:pluginID/:id/:i(i)?/:rest*',
  page: 'vel.ui.plugin',
  data: ({ pluginID, rest = '', ...values }, request) => ({
    pluginID,
    deepLink: rest + getPluginQuery(request),
    ...contentOwner(values),
  }),
  address: '/content/:pluginID/:id/:i?',
};
