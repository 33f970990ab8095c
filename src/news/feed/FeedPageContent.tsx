import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { unmountNode } from '../../core/dom/unmountNode';
import { vel } from '../../core/root/vel';
import { renderPage } from '../../toolkit/pages/renderPage';
import { getPublicLoginHint } from '../../toolkit/ui/publicLogin';
import { getFeedTypes } from './chooseFeedType';
import { createFeedSwitch, keepChoiceFocused } from './createFeedSwitch';
import type { Feed } from './Feed';
import type { FeedAnswer } from './FeedEntry';
import { FeedError } from './FeedError';
import { followFeedLink } from './followFeedLink';
import { NewsFeedList } from './NewsFeedList';
import type { NewsPage } from './NewsPage';
import './feedPage.css';

const { createEl } = domUtil;

/** What a news page shows below its header: the posts, a spinner before they come, or why they don't. */
export class FeedPageContent {
  readonly element = createEl('div', 'page-content scrolling no-bottom-padding');
  /** The entries of the mounted list. */
  feed: Feed | null = null;
  /** On phones, what stands above the posts. */
  private readonly above = createEl('div', null, null, null, this.element);
  private readonly list = createEl('div', null, null, null, this.element);
  private readonly error = createEl('div');
  private readonly spinner = new Spinner({ cssClass: 'alone' });

  constructor(private readonly page: NewsPage) {
    domUtil.on<MouseEvent>(this.element, 'click', 'a', (event, anchor) =>
      followFeedLink(page, event, anchor),
    );
  }

  showLoading(): void {
    unmountNode(this.error);
    this.error.remove();
    this.list.classList.add('is-outdated');
    this.spinner.showOrAdd(this.element);
  }

  /** Shows the first page of a feed, or the feed that the reader comes back to. */
  showFeed(answer: FeedAnswer, kept?: Feed): void {
    this.endLoading();
    if (this.feed) {
      this.feed.refresh(answer);
      return;
    }
    const keep = (feed: Feed | null) => {
      this.feed = feed ?? this.feed;
    };
    const scrollEl = vel.mobile ? this.element : window;
    renderPage(this.list, <NewsFeedList {...answer} feed={kept} scrollEl={scrollEl} ref={keep} />);
    this.arrange();
  }

  /** Offers another try, unless there are posts from before. */
  showError(onReload: () => void): void {
    this.endLoading();
    if (this.feed) return;
    this.element.append(this.error);
    renderPage(this.error, <FeedError onReload={onReload} />);
  }

  /** Puts what stands above the posts into its order, on phones. */
  arrange(): void {
    const { feedType, menuItemData, pullToRefresh, switchType } = this.page;
    if (!vel.mobile || !feedType) return;
    const hasChoice = getFeedTypes(menuItemData).length > 1;
    this.element.classList.toggle('with-toggle', hasChoice);
    const parts = [
      vel.isPublic && getPublicLoginHint(),
      pullToRefresh?.el,
      hasChoice && createFeedSwitch(feedType, switchType),
    ];
    keepChoiceFocused(() => {
      this.above.replaceChildren(...parts.filter((part) => part instanceof HTMLElement));
      return this.above;
    });
  }

  private endLoading(): void {
    this.list.classList.remove('is-outdated');
    this.spinner.wrapper.remove();
  }

  dispose(): void {
    unmountNode(this.element);
  }
}
