/** The places from which a post can be opened. */
export const PostReferrer = {
  ARCHIVE: 'archive',
  BOOKMARKS: 'bookmark',
  COMMENTS: 'comments',
  CONTENT_WIDGET: 'contentWidget',
  DEFAULT: 'initial',
  FEED: 'feed',
  FEED_WIDGET: 'feedWidget',
  NC: 'notificationCenter',
  POST: 'post',
  PROFILE: 'profile',
  RELATED: 'post-related',
  SEARCH: 'search',
  STAGE_WIDGET: 'stageWidget',
  VIDEO: 'videoPreview',
} as const;
export type PostReferrer = (typeof PostReferrer)[keyof typeof PostReferrer];

/** What surrounds a link in each place; parts of pages come before the pages that can hold them. */
const surroundings: [selector: string, referrer: PostReferrer][] = [
  ['.news-feed-widget', PostReferrer.FEED_WIDGET],
  ['.news-slider-container', PostReferrer.STAGE_WIDGET],
  ['.content-widget-wrapper', PostReferrer.CONTENT_WIDGET],
  ['.page.profile', PostReferrer.PROFILE],
  ['.comments-section', PostReferrer.COMMENTS],
  ['.notifications__inbox', PostReferrer.NC],
  ['.search-entries-container, .search-results, .search-page-mobile', PostReferrer.SEARCH],
  ['.page.archive', PostReferrer.ARCHIVE],
  ['.page.bookmarks', PostReferrer.BOOKMARKS],
  ['.page.post .post-link, .feed-post-page .post-link', PostReferrer.RELATED],
  ['.page.post, .feed-post-page, .journey-post, .feed-post-detail', PostReferrer.POST],
  ['.page.feed, .news-feed', PostReferrer.FEED],
];

let current: PostReferrer = PostReferrer.DEFAULT;

/** Where the post was opened that is on screen or about to be; whoever opens a post says so first. */
export const postReferrerStore = {
  get postReferrer(): PostReferrer {
    return current;
  },

  setPostReferrer(referrer: PostReferrer): void {
    current = referrer;
  },

  /** Takes the place from what surrounds the clicked element. */
  derivePostReferrerFromEvent({ target }: Pick<Event, 'target'>): void {
    const place = surroundings.find(([selector]) => target instanceof Element && target.closest(selector));
    current = place?.[1] ?? PostReferrer.DEFAULT;
  },
};
