/*
 * Gives the news widget one interface over two ways to draw posts. Both factories take the element
 * to fill and the widget's settings and return a view whose show can be called again with a new
 * first page. The list view mounts a component once and refreshes it afterwards; the classic view
 * empties its renderer and starts over. In both, the isEndless setting decides whether more posts
 * may follow the first page.
 */
import { unmountNode } from '../../../core/dom/unmountNode';
import type { Channel } from '../../../core/records/post';
import { keepAskTime } from '../../../core/requests/send';
import { vel } from '../../../core/root/vel';
import { renderThemed } from '../../../toolkit/theme/renderThemed';
import { FeedPager } from '../../classic/ClassicPageContent';
import { FeedRenderer } from '../../classic/FeedRenderer';
import type { FeedRendererOptions } from '../../classic/FeedRendererOptions';
import type { FeedAnswer } from '../../feed/FeedEntry';
import { NewsFeedList, type NewsFeedListHandle } from '../../feed/NewsFeedList';
import { type FeedSettings, requestPosts } from './feedSettings';

/** The posts of the widget, as one of the two generations of the news shows them. */
export interface FeedView {
  /** Shows a first page, in place of what was there. */
  show(answer: FeedAnswer, channel?: Channel): void;
  dispose(): void;
}

export function createListView(list: HTMLElement, settings: FeedSettings): FeedView {
  const isDashboard = settings.feedType === 'dashboard';
  const options = {
    bigMedia: settings.highlighting,
    perPostChannelLinks: settings.showChannelNames,
    channelHeadlines: isDashboard,
    showArchiveLink: isDashboard,
  };
  // Filled by the ref once the list is mounted, and set back to null when it is unmounted, after
  // which show would mount it anew.
  let handle: NewsFeedListHandle | null = null;
  const keep = (mounted: NewsFeedListHandle | null) => {
    handle = mounted;
  };
  return {
    show(answer) {
      const { data = [] } = answer;
      // A widget that is not endless gets a total equal to the posts at hand: 5 posts out of 40
      // are passed on as 5 of 5, so nothing seems left to load.
      const page = settings.isEndless ? answer : keepAskTime({ data, total: data.length }, answer);
      // On phones the surrounding page content scrolls instead of the window; this is null if the
      // list stands in no such element.
      const scrollEl = vel.mobile ? list.closest<HTMLElement>('.page-content') : window;
      // Refreshing keeps the mounted list and gives it the new page.
      if (handle) handle.refresh(page);
      else
        renderThemed(list, <NewsFeedList answer={page} scrollEl={scrollEl} options={options} ref={keep} />);
    },
    dispose: () => unmountNode(list),
  };
}

function getRendererOptions(parent: HTMLElement, settings: FeedSettings): FeedRendererOptions {
  const { channelId, highlighting } = settings;
  const isDashboard = settings.feedType === 'dashboard';
  return {
    parent,
    // The posts of a single channel are a row, whatever they are grouped by.
    type: channelId ? 'posts' : settings.feedType,
    postsWithChannel: Boolean(channelId),
    useChannelHeadlines: isDashboard,
    useArchiveLink: isDashboard,
    usePostCount: isDashboard,
    useFirstPostEnlarging: highlighting === 'first',
    useGeneralPostEnlarging: highlighting === 'all',
    allowSmallPicturePosts: isDashboard && !vel.compact && highlighting !== 'all',
    perPostChannelLinks: settings.showChannelNames,
    noInteractions: vel.isPublic,
    noAuthor: vel.isPublic,
    listenForPostsChanges: true,
    useSynchronousRendering: !vel.isPublic,
  };
}

export function createClassicView(list: HTMLElement, settings: FeedSettings, start: number): FeedView {
  const options = getRendererOptions(list, settings);
  const renderer = new FeedRenderer(options);
  let pager: FeedPager | undefined;
  return {
    show(answer, channel) {
      // For a channel, the page is wrapped as the articles of one single entry, hence the total of
      // 1; otherwise it goes through unchanged.
      const read = (page: FeedAnswer) =>
        channel ? keepAskTime({ data: [{ ...channel, articles: page } as Channel], total: 1 }, page) : page;
      // The old pager is ended before the renderer is emptied, so that it is not left working on a
      // list that starts again.
      pager?.dispose();
      renderer.empty();
      // Each first page counts from the widget's own start, not from where the last paging
      // stopped.
      renderer.setOffset(start);
      if (settings.isEndless) {
        const request = (offset: number) => requestPosts(settings, offset);
        pager = new FeedPager(renderer, { name: 'widget', options, start, request, read });
        // The pager gets the answer as it came, since it was handed read for the wrapping; the
        // branch without a pager calls read itself.
        pager.begin(answer as Required<FeedAnswer>);
      } else renderer.render(read(answer));
    },
    dispose() {
      // There is a pager only if an endless widget has shown something.
      pager?.dispose();
      renderer.dispose();
    },
  };
}
