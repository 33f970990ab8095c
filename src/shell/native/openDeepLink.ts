import { appSchemePattern } from '../../core/dom/urlPatterns';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { debounce, parseURLParams } from '../../core/util/common';
import { getQueryParam } from '../../core/util/queryParams';
import { followSignInAction } from '../start/followSignInAction';
import { makeWay } from './makeWay';
import { moments } from './moments';

let pending: string | undefined;

/** Opens a link with which the phone has opened the app; of several at once the first. */
export function openDeepLink({ url }: { url: string }): void {
  // After a reload the phone repeats the link that opened the app before.
  const isRepeated = getQueryParam('afterReload') === 'true' && Date.now() - moments.lastStart < 2000;
  const path = url.replace(appSchemePattern(), '');
  if (isRepeated || path === url || !path) return;
  pending ??= path;
  openPending();
}

const openPending = debounce(async () => {
  const [path, query] = splitQuery(pending ?? '');
  pending = undefined;
  if (query) vel.urlParameters = parseURLParams(query);
  // What an earlier link asked for is not done again.
  else delete vel.urlParameters.action;
  if (!followSignInAction() && (await makeWay())) navigationMgr.goTo(path);
}, 500);

function splitQuery(path: string): [path: string, query: string] {
  const start = path.indexOf('?');
  return start < 0 ? [path, ''] : [path.slice(0, start), path.slice(start + 1)];
}
