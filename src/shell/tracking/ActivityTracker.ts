import { api } from '../../core/api/api';
import { authMgr } from '../../core/session/authMgr';
import { debounce } from '../../core/util/common';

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
  api.trackEvent(event, data, url);
}

/** Like `trackActivity`, but of several calls within a second only the last is sent. */
const trackActivityPageView = debounce(trackActivity, 1000);

/** Reports a visit of a menu item or an installation; posts have an event of their own. */
function trackPageView(segments: string[], sourcePageID?: string): void {
  const [, type, id, installationID] = segments;
  const isPost = ['article', 'update', 'picture'].includes(id) || (type === 'journeys' && id === 'posts');
  if (!id || isPost) return;
  const position = authMgr.getMenu().findIndex((item) => item.id === id);
  const target = /^[0-9a-f]{24}$/i.test(id) ? `menu/${id}` : `installation/${installationID}`;
  trackActivityPageView(
    EVENTS.PAGE_VIEW,
    { index: position < 0 ? undefined : position, type, source: sourcePageID },
    `api/tracking/view/${target}`,
  );
}

/** Reports how the client is used. */
export const ActivityTracker = { EVENTS, trackActivity, trackActivityPageView, trackPageView };
