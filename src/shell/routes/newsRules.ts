/*
 * Maps news addresses to posts, like lists, statistics, archives and feeds. Patterns match the
 * beginning of a path, so the longer ones come first and the bare feed address near the end, where
 * it can't swallow the others. Where a feature flag offers a newer page, its rule stands directly
 * before the older one and shares path and data with it through postRule or archiveRule.
 */
import { cacheMgr } from '../../core/cache/cacheMgr';
import { featureFlags } from '../../core/environment/featureFlags';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData, PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import type { PathValues } from './pathPattern';
import type { RouteRequest, Rule } from './rule';

const kind = ':kind(post|article|update|picture|collection)';
const post = `/content/news/${kind}/:postID`;
const archive = '/content/news/:source(archive|channel)/:installationID';

/**
 * Where this is false, /content/news/post/42/likes falls through to the post rules and opens post
 * 42 itself.
 */
const onPhone = () => vel.mobile && Boolean(authMgr.getUser());
const hasNewNews = () => featureFlags.has('ostrelan_news_feed');

const postRule = {
  path: `${post}/:part?/:action?`,
  address: post,
  // /content/news/article/42/comments/99 gives postType 'article', scrollToComments true and
  // commentID '99'. With "create" in place of 99, focusComments is true and commentID is left out.
  data: ({ kind, postID, part, action }: PathValues) => ({
    postID,
    postType: kind === 'post' ? null : kind,
    scrollToComments: part === 'comments',
    focusComments: part === 'comments' && action === 'create',
    ...(part === 'comments' && action && action !== 'create' && { commentID: action }),
    referrer: navigationMgr.getPage()?.id,
  }),
};

const archiveRule = {
  path: `${archive}/:type?/:offset?/:page(page)?`,
  // An unknown type becomes null, which the address writes as "posts"; read again, "posts" gives
  // null once more. So /content/news/channel/7 is shown as /content/news/channel/7/posts/3.
  data: ({ installationID, type = '', offset, page }: PathValues) => ({
    installationID,
    type: ['articles', 'updates', 'pictures'].includes(type) ? type : null,
    offset: offset ?? 3,
    asPage: Boolean(page),
  }),
  address: ({ installationID, type, offset, asPage }: NavigationData, { source }: PathValues) =>
    `/content/news/${source}/${installationID}/${type ?? 'posts'}/${offset}${asPage ? '/page' : ''}`,
};

/** The page of an earlier visit with its posts. One that lies on a phone's stack stays there when it is asked for above. */
function findKeptFeed({ menuItemID }: PathValues, { data }: RouteRequest): PageObject | null {
  const kept = cacheMgr.getView('feed', menuItemID);
  // A feed that isn't the current page counts as coming above, even without an overlay. On a phone
  // with a post open over feed 7, asking for feed 7 therefore yields null if the kept page is in
  // the history; on desktop the kept page is used in any case.
  const comesAbove = data?.forceOverlay || navigationMgr.hasSearchOverlay() || kept !== navigationMgr.page;
  return vel.mobile && comesAbove && kept && navigationMgr.history.includes(kept) ? null : kept;
}

/** Posts, channels, news pages and menu folders. */
export const newsRules: Rule[] = [
  { path: '/content/menu/:menuItemID', page: 'vel.ui.menuPage' },
  {
    path: `${post}/likes`,
    when: onPhone,
    page: 'vel.ui.userList',
    data: ({ postID }) => ({ postID, type: 'likes' }),
  },
  {
    path: `/content/news/${kind}/:parentID/comments/:postID/likes`,
    when: onPhone,
    page: 'vel.ui.userList',
    // In /content/news/post/42/comments/99/likes, postID is 99; the parent 42 only has to be there
    // for the path to fit.
    data: ({ postID }) => ({ postID, type: 'commentLikes' }),
  },
  {
    path: `${post}/statistics`,
    when: onPhone,
    page: 'vel.ui.statistics',
    data: ({ postID }) => ({ postID }),
  },
  { ...postRule, when: ({ kind }) => hasNewNews() && kind !== 'collection', page: 'corvane.ui.post' },
  { ...postRule, page: 'vel.ui.post' },
  { ...archiveRule, when: hasNewNews, page: 'corvane.ui.archive' },
  { ...archiveRule, page: 'vel.ui.archive' },
  { path: '/content/news/:menuItemID', when: hasNewNews, page: 'corvane.ui.feed' },
  {
    path: '/content/news/:menuItemID',
    kept: findKeptFeed,
    page: 'vel.ui.feed',
  },
  {
    path: '/content/journeys/posts/:postID/:preview(preview)?',
    page: 'JourneyPostPage',
    data: ({ postID, preview }) => ({ postID, isPreview: Boolean(preview) }),
  },
];
