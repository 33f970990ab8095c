import { afterPaint } from '../../core/dom/afterPaint';
import { featureFlags } from '../../core/environment/featureFlags';
import { startAddress } from '../../core/environment/startAddress';
import { describeFailure } from '../../core/errors/describeFailure';
import type { MenuNode } from '../../core/records/menu';
import { authMgr } from '../../core/session/authMgr';
import { textsLoaded } from '../../core/texts/startTexts';
import { firstLook, firstPath, surePath } from '../../shell/start/milestones';
import { chooseFeedType } from '../feed/chooseFeedType';
import { isFeedAwaited, prepareFeed } from '../feed/requestFeed';

/** Whether news are shown by `FeedPage`; other pages look different and ask for their news themselves. */
const usesFeedPage = () =>
  featureFlags.has('ostrelan_news_feed') && !featureFlags.has('ostrelan_client_pages_rework');

/** Most people begin with the news. Their feed is asked for, and its first post shown, before the page is there. */
firstPath.done((path) => {
  const [, id] = /^\/content\/news\/([^/]+)$/.exec(path) ?? [];
  if (id && authMgr.hasUser() && usesFeedPage()) void showNews(path, id).then(() => firstLook.resolve());
  else firstLook.resolve();
});

async function showNews(path: string, menuItemID: string): Promise<void> {
  // Until the menu is there, the type is a guess.
  const guess: MenuNode = { id: menuItemID, feedTypes: ['dashboard', 'posts'] };
  const feedType = chooseFeedType(authMgr.getMenuItem(menuItemID) ?? guess);
  const feed = prepareFeed(menuItemID, feedType);
  surePath.fail(() => feed.abort());
  try {
    const [{ showFirstLook }, answer, rightPath] = await Promise.all([
      import('./showFirstLook'),
      feed,
      surePath,
      textsLoaded,
    ]);
    const item = authMgr.getMenuItem(menuItemID);
    const isRight = path === rightPath && item && feedType === chooseFeedType(item);
    // An embedded page has no header and no menu.
    if (!isRight || isFeedAwaited() || startAddress.embedMode) return;
    showFirstLook(menuItemID, feedType, answer);
    await afterPaint();
  } catch (error) {
    // The page asks for the same, and says why a call has failed.
    if (error instanceof Error) console.error('The first post is not shown early', describeFailure(error));
  }
}
