/*
 * Loads the pull widget on touch devices for pages that want it, keeps it on the page object and
 * disposes it from there.
 */
import { zarn } from '../registry/zarn';
import { vel } from '../root/vel';
import { ignoreMissing } from './ignoreMissing';
import type { PageObject } from './PageObject';

/** Lets the user pull the page's content down to load it again, on touch devices. */
export async function attachPullToRefresh(page: PageObject): Promise<void> {
  const isWanted = page.refreshOnPull && !page.disablePullToRefresh && !page.requiresNativeView;
  if (!vel.touch || !isWanted) return;
  await page.firstContent;
  const PullToRefresh = await zarn.load('vel.ui.widget.PullToRefresh').catch(ignoreMissing);
  // Both waits leave time for the page to lose its content or for another call to attach first, so
  // this is looked at only now.
  if (!PullToRefresh || !page.content || page.pullToRefresh) return;
  page.pullToRefresh = new PullToRefresh(page.content, {
    ...page.pullToRefreshOptions,
    callback: (rediscover) => page.refreshOnPull?.(rediscover),
  });
}

export function disposePullToRefresh(page: PageObject): void {
  page.pullToRefresh?.dispose();
  page.pullToRefresh = null;
}
