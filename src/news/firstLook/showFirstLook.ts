import { domUtil } from '../../core/dom/domUtil';
import { encodeHTML } from '../../core/dom/htmlText';
import { replaceStartupSpinner } from '../../core/dom/startupSpinner';
import { NewsChannel } from '../../core/models/NewsChannel';
import type { FeedType } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getMenuClasses } from '../../core/session/enabledFeatures';
import { applyTheming } from '../../toolkit/theme/applyTheming';
import { getFeedTypes } from '../feed/chooseFeedType';
import { createFeedSwitch, getHiddenHeight } from '../feed/createFeedSwitch';
import { type FeedAnswer, findFirstEntry, getPosts, isNewsChannel } from '../feed/FeedEntry';
import { PostModel } from '../post/PostModel';
import { getCardMarkup } from './getCardMarkup';
import './firstLook.css';

const { createEl } = domUtil;

/** The first post of a feed, below the name of its channel; only the plainest kind of card is quickly drawn. */
function getFeedMarkup({ data = [] }: FeedAnswer): string {
  const entry = findFirstEntry(data);
  if (!entry) return '';
  const [record] = getPosts([entry]);
  const channel = isNewsChannel(entry) ? entry : undefined;
  const post = new PostModel({ ...record, channel: record.channel ?? channel });
  if (post.contentType !== 'articles' || post.canAcknowledge) return '';
  const card = `<div class="feed-spacer">${getCardMarkup(post)}</div>`;
  if (!channel) return card;
  const title = encodeHTML(new NewsChannel(channel).title);
  const headline = title && `<h1 class="news-feed-channel-headline">${title}</h1>`;
  return `<div class="feed-spacer"><article class="news-feed-channel">${headline}${card}</article></div>`;
}

/**
 * Shows the top of a news page, made of plain elements, for people to read while the framework and the client start.
 * The page itself then takes its place, and nothing moves. The header stays empty until then: where its title stands
 * depends on the logo and the buttons.
 */
export function showFirstLook(menuItemID: string, feedType: FeedType, answer: FeedAnswer): void {
  const feed = getFeedMarkup(answer);
  if (!feed) return;
  const branch = authMgr.getBranch(true);
  if (branch) void applyTheming(branch, true);

  // Styles leave room for the menu where both classes are on one element. The document gets the second one only later.
  const layout = vel.mobile ? [] : ['desktop', 'loggedin', ...getMenuClasses()];
  const look = createEl('div', ['first-look', ...layout].join(' '), null, {
    inert: '',
    'aria-hidden': 'true',
  });
  const frame = createEl('div', 'page-frame', null, null, look);
  const header = createEl('header', 'page-header', null, null, frame);
  const page = createEl('div', 'page new-feed feed', null, null, frame);
  const content = createEl('div', 'page-content', null, null, page);
  const hasChoice = getFeedTypes(authMgr.getMenuItem(menuItemID)).length > 1;
  if (vel.mobile) {
    page.prepend(header);
    if (hasChoice && !getHiddenHeight())
      content.append(createFeedSwitch({ currentType: feedType, onSwitch: () => {} }));
  } else if (hasChoice) {
    // In small windows, the header is higher with buttons.
    createEl('span', null, null, null, createEl('div', 'actions', null, null, header));
  }
  createEl('div', 'news-feed scroller', feed, null, content);
  replaceStartupSpinner(look);
}
