import type { MenuNode } from '../../core/records/menu';
import { authMgr } from '../../core/session/authMgr';
import { firstPath } from '../../shell/start/firstPath';
import { chooseFeedType } from './chooseFeedType';
import { prepareFeed } from './requestFeed';

/** Most people begin with the news: the feed is asked for before the page is there that shows it. */
firstPath.done((path) => {
  const [, id] = /^\/content\/news\/([^/]+)$/.exec(path) ?? [];
  if (!id || !authMgr.hasUser()) return;
  // Until the menu is there, the type is a guess.
  const guess: MenuNode = { id, feedTypes: ['dashboard', 'posts'] };
  prepareFeed(id, chooseFeedType(authMgr.getMenuItem(id) ?? guess));
});
