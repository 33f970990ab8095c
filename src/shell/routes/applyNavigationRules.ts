import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { LoadPage, NavigationData, PageObject } from '../../core/navigation/PageObject';
import { rememberRequest } from '../../core/navigation/wantedAddress';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { findRule } from './findRule';
import { loadPageModule } from './loadPageModule';
import { fillPath, matchPath, type PathValues } from './pathPattern';
import type { PageRule, RouteRequest } from './rule';

let isFirstNavigation = true;

/** Whether somebody opened the client here without being signed in. */
function arrivesSignedOut(): boolean {
  return isFirstNavigation && !authMgr.getUser();
}

function readRequest(asked: string, data?: NavigationData | null): RouteRequest {
  const askedPath = `/${asked.split('/').filter(Boolean).join('/')}`;
  const path = askedPath.replace(/\/overlay$/, '') || '/';
  if (path === askedPath) return { path, askedPath, data };
  return { path, askedPath, data: Object.assign(data ?? {}, vel.mobile && { forceOverlay: true }) };
}

function addressOf(
  { path, address = path }: PageRule,
  added: NavigationData,
  values: PathValues,
): string | undefined {
  if (typeof address === 'function') return address(added, values);
  return address === null ? undefined : fillPath(address, { ...values, ...added });
}

/**
 * On phones, pages lie over each other. One that is there stays as it is: the same page above it is an object of its own.
 * Posts and channels have one page each, which goes on to the next.
 */
function findFreeObject(page: PageObject): PageObject {
  const isTaken = vel.mobile && navigationMgr.history.includes(page);
  return (isTaken && page.makeAnother?.()) || page;
}

async function makePage({ page, makeWith }: PageRule, values: PathValues, data?: NavigationData | null) {
  const Page = await loadPageModule(page);
  return typeof Page === 'function'
    ? new Page(...(makeWith?.(data ?? {}, values) ?? []))
    : findFreeObject(Page);
}

/** Loads the page that a rule names and hands it over with its route data and address. */
async function openPage(rule: PageRule, values: PathValues, request: RouteRequest, load: LoadPage) {
  rule.before?.(request);
  const added = rule.data ? rule.data(values, request) : values;
  const data = Object.keys(added).length ? Object.assign(request.data ?? {}, added) : request.data;
  const page = rule.kept?.(values, request) || (await makePage(rule, values, data));
  return load(page, data, addressOf(rule, added, values));
}

/** Finds the page that an in-app path shows, loads it and hands it over with its route data and address. */
export async function applyNavigationRules(
  path: string,
  load: LoadPage,
  data?: NavigationData | null,
): Promise<void> {
  const request = readRequest(path, data);
  const handOver: LoadPage = (...shown) => {
    ActivityTracker.trackPageView(request.path.split('/').slice(1), navigationMgr.getPage()?.id);
    isFirstNavigation = false;
    return load(...shown);
  };
  const found = await findRule(request);
  if (found && 'act' in found.rule) return void (await found.rule.act(found.values, request, handOver));
  if (matchPath('/content', request.path) && arrivesSignedOut()) rememberRequest(request.askedPath);
  if (found) return void (await openPage(found.rule as PageRule, found.values, request, handOver));
  if (request.path === '/' && arrivesSignedOut()) rememberRequest('/');
  isFirstNavigation = false;
  navigationMgr.goTo(vel.getHomeLink(), data ?? undefined, { isRedirect: true });
}
