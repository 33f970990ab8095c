import { api } from '../api/api';
import { authMgr } from '../session/authMgr';
import { debounce } from '../util/common';
import { nameBrowser } from './eventClient';

/** The usage events that the backend knows, by the names used in code. */
const EVENTS = {
  OPEN_ADMIN_PANEL: 'open adminpanel',
  OPEN_APP: 'open app',
  DELETE_ACCOUNT: 'delete account',
  RECOMMEND: 'recommend',
  SHARE_ARTICLE: 'share article',
  SHOW_ARTICLE: 'show article',
  ERROR: 'error',
  EDIT_ARTICLE_CLIENT: 'edit article (client)',
  EDIT_PLUGIN_CLIENT: 'edit plugin (client)',
  EDIT_PAGE_CLIENT: 'edit page (client)',
  CREATE_ARTICLE_CLIENT: 'create article (client)',
  CREATE_COMPANY_START: 'Create Company (Start)',
  CREATE_COMPANY_STEP_1: 'Create Company (Step 1)',
  CREATE_COMPANY_STEP_2: 'Create Company (Step 2)',
  CREATE_COMPANY_STEP_3: 'Create Company (Step 3)',
  PAGE_VIEW: 'Page View',
  OPEN_LAUNCHPAD: 'open launchpad',
  CLICK_LAUNCHPAD_APP: 'click launchpad app',
  OPEN_SEARCH_RESULTS_PAGE: 'open search results page',
  FOCUS_ON_SEARCH_BAR: 'focus on search bar',
  OPEN_SEARCH_RESULT: 'open search result',
} as const;

type EventName = (typeof EVENTS)[keyof typeof EVENTS];
type EventData = Record<string, unknown>;

/** Tells the backend what happened; nobody waits for its answer. */
function trackActivity(event: EventName, data?: EventData, url?: string): void {
  if (!Object.values(EVENTS).includes(event)) throw new Error('Invalid event name specified to track');
  void nameBrowser().then(() => void api.trackEvent(event, data, url));
}

/** Like `trackActivity`, but of several calls within a second only the last is sent. */
const trackActivityPageView = debounce(trackActivity, 1000);

const isID = (segment = '') => /^[0-9a-f]{24}$/i.test(segment);

/** What in place of an id says that a single post or conversation follows, which is no page of the menu. */
const singleRecords = ['post', 'article', 'update', 'picture', 'collection', 'conversation'];

/** The menu item or installation that a content path shows. */
function viewedPage([area, type, id = '', installationID]: string[]): string | undefined {
  if (area !== 'content') return undefined;
  if (isID(id)) return `menu/${id}`;
  const isSingle = singleRecords.includes(id) || (type === 'journeys' && id === 'posts');
  return isID(installationID) && !isSingle ? `installation/${installationID}` : undefined;
}

/** Reports a visit of a menu item or an installation; other paths are nobody's business, and posts have an event of their own. */
function trackPageView(segments: string[], sourcePageID?: string): void {
  const page = viewedPage(segments);
  if (!page) return;
  const [, type, id] = segments;
  const position = authMgr.getMenu().findIndex((item) => item.id === id);
  trackActivityPageView(
    EVENTS.PAGE_VIEW,
    { index: position < 0 ? undefined : position, type, source: sourcePageID },
    `api/tracking/view/${page}`,
  );
}

/** Reports how the client is used. */
export const ActivityTracker = { EVENTS, trackActivity, trackActivityPageView, trackPageView };
