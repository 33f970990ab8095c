import { sanitize } from '../dom/sanitize';
import { featureFlags } from '../environment/featureFlags';
import { unreadCountService } from '../links/UnreadCountService';
import type { LocalizedMap } from '../records/localized';
import { isControlPanel, isPrivilegedArea } from '../session/area';
import { authMgr } from '../session/authMgr';
import { i18n } from '../texts/i18n';
import { isMainPage } from './mainPage';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';
import { getTopPage } from './pageStack';

export interface PageTitles {
  title: string;
  headerTitle: string;
}

/** Titles of a page for the document and for its header, as plain texts. */
export function getPageTitles(
  page?: Pick<PageObject, 'id' | 'menuItemID'> | null,
  localization?: LocalizedMap<{ title?: string }> | null,
  fallback = '',
  forceMain = false,
): PageTitles {
  const text = i18n.getContent(localization)?.title || fallback;
  const branch = authMgr.getBranch();
  const displayName = branch?.config?.displayName;
  const isMain = (forceMain || isMainPage(page)) && typeof displayName === 'string';
  return {
    title: sanitize(isMain ? displayName || branch?.name || text : text, 'flat'),
    headerTitle: sanitize(isMain ? displayName : text, 'flat'),
  };
}

function getAreaPrefix(): string {
  if (!isPrivilegedArea()) return '';
  const area = featureFlags.has('localisation_experience_loomdeck') ? 'loomdeck' : 'admin';
  return `[${isControlPanel() ? 'Corvane Control' : i18n.get(`${area}.prefix`)}] `;
}

/** The document title while the page is shown. */
export function getTitle(page?: Pick<PageObject, 'title'> | null): string {
  const unread = unreadCountService.getGlobalUnreadCount();
  const title = page?.title?.trim() ?? '';
  const appTitle = i18n.get('app.title');
  return [
    getAreaPrefix(),
    unread ? `(${unread}) ` : '',
    title,
    title && title !== appTitle ? ' - ' : '',
    title === appTitle ? '' : appTitle,
  ].join('');
}

/** Sets the document title for the page, where the browser's history is used. */
export function updateTitle(nav: NavigationState, page?: Pick<PageObject, 'title'> | null): void {
  if (page && nav.useHistory) document.title = getTitle(page);
}

/** Renders the page's header again, whose title may have changed, and the document title with it. */
export function refreshTitle(nav: NavigationState, page: PageObject): void {
  page.refreshHeader?.();
  if (getTopPage(nav) === page) updateTitle(nav, page);
}
