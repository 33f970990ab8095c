/*
 * Shows the news of one menu item, as a page or as an overlay, and loads both the item and its
 * posts. With a cached item, load() asks for posts at once and fetches the item from the server
 * after firstContent; without one, the item comes first. Both ways pass through takeItem(), which
 * settles the type, updates the header and starts loadFeed() where needed; renderFeed() then
 * mounts the list or refreshes it. dispose() sets widget and content to null, which the callbacks
 * that come later check before they touch the page.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import { Deferred } from '../../core/deferred/Deferred';
import { afterPaint } from '../../core/dom/afterPaint';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { unmountNode } from '../../core/dom/unmountNode';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData, PullToRefreshHandle } from '../../core/navigation/PageObject';
import type { FeedType, MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { diffArrays } from '../../core/util/common';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { closeOverlay, getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { renderPage } from '../../toolkit/pages/renderPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { getPublicLoginHint } from '../../toolkit/ui/publicLogin';
import { chooseFeedType, getFeedTypes } from './chooseFeedType';
import { createFeedSwitch } from './createFeedSwitch';
import type { Feed } from './Feed';
import type { FeedAnswer } from './FeedEntry';
import { FeedError } from './FeedError';
import { FeedPageHeader } from './FeedPageHeader';
import { followFeedLink } from './followFeedLink';
import { keepFeed, takeKeptFeed } from './keptFeeds';
import { NewsFeedList } from './NewsFeedList';
import type { NewsPage } from './NewsPage';
import { prepareFeed, requestFeed } from './requestFeed';
import './feedPage.css';

const { createEl } = domUtil;

/** A page of the menu that shows news: the newest posts of its channels, by channel or in one row. */
export class FeedPage implements NewsPage {
  readonly id = 'feed';
  menuItemID = '';
  menuItemData?: MenuNode | null;
  feedType?: FeedType;
  title = '';
  headerTitle = '';
  renderAsPage = true;
  widget?: HTMLElement | null;
  content?: HTMLElement | null;
  pullToRefresh?: PullToRefreshHandle | null;
  /** The entries of the mounted list. */
  feed: Feed | null = null;
  /**
   * Resolved after the paint that follows the end of a feed call, failed or not. Work that can
   * wait, such as fetching the item again, hangs on it.
   */
  readonly firstContent = new Deferred<void>();
  private readonly pageHeader = new FeedPageHeader(this);
  private readonly list = createEl('div');
  /**
   * Apart from the list, so that the error can be mounted and unmounted without touching the
   * posts.
   */
  private readonly error = createEl('div');
  /** On phones, what stands above the posts. */
  private readonly above = createEl('div');
  /**
   * The titles and types of the last header drawn by refreshHeader(), as JSON, so that they
   * compare by content.
   */
  private shownInHeader = '';
  private spinner?: Spinner;
  private itemCall?: PendingCall<MenuNode>;
  private feedCall?: PendingCall<FeedAnswer>;
  private stopListening?: () => void;

  get header(): HTMLElement | null {
    return this.pageHeader.element;
  }

  /** Asks for the feed before the page is shown; its type is a guess until the menu is there. */
  static prepare({ menuItemID }: NavigationData): void {
    const id = String(menuItemID);
    // Without a cached item both types count as offered, so that a request can start before the
    // menu is known.
    const guess: MenuNode = { id, feedTypes: ['dashboard', 'posts'] };
    prepareFeed(id, chooseFeedType(authMgr.getMenuItem(id) ?? guess));
  }

  async show(data?: NavigationData | null): Promise<void> {
    if (!data?.menuItemID) {
      // The delay lets show() return before the next navigation begins.
      setTimeout(() => navigationMgr.goTo(vel.getHomeLink()), 10);
      return;
    }
    this.menuItemID = data.menuItemID as string;
    this.menuItemData = authMgr.getMenuItem(this.menuItemID);
    const isTopLevel = this.menuItemData && !this.menuItemData.parent;
    // Desktop gets a page; a phone gets one only for a known top-level item with no search overlay
    // open. forceOverlay overrules both.
    this.renderAsPage = !vel.mobile || Boolean(isTopLevel && !navigationMgr.hasSearchOverlay());
    if (data.forceOverlay) this.renderAsPage = false;

    // Comes before load(), which puts the spinner into the content built here.
    this.build();
    // Calls render() directly, because the comparison in refreshHeader() doesn't cover unread
    // counts and would skip the update.
    this.stopListening = unreadCountService.on('hasUnreadsChanged', () => this.pageHeader.render());
    if (!this.menuItemData) this.refreshHeader();
    const kept = takeKeptFeed(this.menuItemID);
    // Set before load(), so that chooseFeedType() starts from the type the reader left.
    this.feedType = kept?.feedType;
    this.load();
    if (this.renderAsPage) await navigationMgr.showPage(this);
    else navigationMgr.showOverlay(this);
    if (kept) this.renderFeed({}, kept.feed);
    a11yUtil.focusHeader(this.header);
  }

  /** Shows the other type of feed and remembers it. */
  switchType = (type?: FeedType): void => {
    const isOffered = getFeedTypes(this.menuItemData).length > 1 || type === 'dashboard';
    if (!type || type === this.feedType || !isOffered) return;
    this.feedType = type;
    authMgr.setFeedTypePreference(this.menuItemID, type);
    // On phones the content element scrolls, on desktop the window.
    scrollToTop(vel.mobile ? this.content : window);
    this.load();
  };

  /** Loads the feed again; the whole page if the branch has changed what it offers. */
  refresh(): void {
    const before = this.menuItemData;
    if (!before) return;
    // If the menu no longer has the item, the page goes on with what it knew.
    this.menuItemData = authMgr.getMenuItem(this.menuItemID) ?? before;
    if (diffArrays(getFeedTypes(before), getFeedTypes(this.menuItemData))?.length) this.load();
    else if (this.pullToRefresh) this.pullToRefresh.load();
    else this.loadFeed();
  }

  refreshOnPull(rediscover?: boolean): void {
    this.loadFeed();
    // Runs beside the posts; neither waits for the other.
    if (rediscover) api.discover().done((session) => void vel.checkPublicArea(session));
  }

  refreshHeader(): void {
    const titles = navigationMgr.getPageTitles(this, this.menuItemData?.config?.localization);
    Object.assign(this, titles);
    const shown = JSON.stringify([titles, this.feedType, getFeedTypes(this.menuItemData)]);
    // Without an element the header is drawn even if nothing else has changed.
    if (this.header && shown === this.shownInHeader) return;
    this.shownInHeader = shown;
    this.pageHeader.render();
  }

  _onClose = (event?: Event | null): void => {
    // Only an overlay can be closed; on a page the call does nothing.
    if (!this.renderAsPage) closeOverlay(this, event);
  };

  dispose(): void {
    // Both calls end first, so that no answer reaches a page that is being taken apart.
    this.itemCall = abortCall(this.itemCall);
    this.feedCall = abortCall(this.feedCall);
    this.stopListening?.();
    const { feed, feedType } = this;
    unmountNode(this.content);
    if (feed && feedType) keepFeed(this.menuItemID, { feed, feedType });
    this.pageHeader.dispose();
    this.widget?.remove();
    this.widget = this.content = this.menuItemData = null;
  }

  private build(): void {
    const transition = this.renderAsPage ? '' : getOverlayTransition();
    this.widget = createEl('div', `page new-feed feed feed-${this.menuItemID} ${transition}`.trim());
    this.content = createEl('div', 'page-content scrolling no-bottom-padding', null, null, this.widget);
    this.content.append(this.list);
    // One listener on the content also serves the links of posts that are mounted later.
    domUtil.on<MouseEvent>(this.content, 'click', 'a', (event, anchor) =>
      followFeedLink(this, event, anchor),
    );
  }

  /** Loads the feed of the menu item. What the menu says of the item is enough to begin; its news follow the posts. */
  private readonly load = (): void => {
    this.itemCall = abortCall(this.itemCall);
    // takeItem() reads a set feedCall as loading under way, so a call left over here would keep a
    // reload from asking for posts.
    this.feedCall = abortCall(this.feedCall);
    this.showLoading();
    if (this.menuItemData) {
      this.takeItem(this.menuItemData);
      // The page may be disposed before the first content is there; the widget is null then and no
      // request starts.
      void this.firstContent.then(() => this.widget && this.loadItem());
    } else this.loadItem();
  };

  private loadItem(): void {
    this.itemCall = api
      .getMenuItem(this.menuItemID)
      .done((item) => {
        // An empty answer is handled like a failed call, so the reader gets an error instead of an
        // endless spinner.
        if (item) this.takeItem(item);
        else this.onError({});
      })
      .fail(this.onError);
  }

  /** Takes over what is known of the menu item, and loads its feed unless that has begun. */
  private takeItem(item: MenuNode): void {
    const feedType = chooseFeedType(item, this.feedType);
    // Compared before feedType changes. If the cached item led to 'posts' and the server's item
    // does too, the running call goes on; if it leads to 'dashboard', loadFeed() aborts that call
    // and asks anew.
    const hasBegun = this.feedCall && feedType === this.feedType;
    this.menuItemData = item;
    this.feedType = feedType;
    this.refreshHeader();
    this.arrange();
    if (!hasBegun) this.loadFeed();
    // A page that isn't the current one leaves the document's title and root element to the one
    // that is.
    if (navigationMgr.getPage() !== this) return;
    navigationMgr.showPageIdentifierToDocRootEl(this);
    navigationMgr.updateTitle(this);
  }

  private loadFeed(): void {
    const { menuItemID, feedType } = this;
    // No type is settled before the first takeItem(), which a pull or a refresh can precede.
    if (!feedType) return;
    // Ends the older call, so that its answer can't land on top of the newer one.
    abortCall(this.feedCall);
    this.feedCall = requestFeed(menuItemID, feedType)
      .done((answer) => {
        this.spinner?.wrapper.remove();
        this.renderFeed(answer);
        void this.firstContent.then(() => this.followFeed());
      })
      .fail(this.onError)
      .always(() => {
        // Runs after a failure too, so that the pull handle is told of the end either way.
        this.pullToRefresh?.afterLoad?.();
        void afterPaint().then(() => this.firstContent.resolve());
      });
  }

  /** Whoever has the posts on screen has seen what is new, and may want to add to it. */
  private followFeed(): void {
    if (!this.widget) return;
    unreadCountService.handleUnread(this.menuItemData?.unreadMarker);
    void this.pageHeader.loadCreatePost();
  }

  private renderFeed(answer: FeedAnswer, kept?: Feed): void {
    if (!this.content) return;
    if (this.feed) {
      // The mounted list keeps its feed object and takes the new answer into it; only the first
      // call renders.
      this.feed.refresh(answer);
      return;
    }
    const keepHandle = (feed: Feed | null) => {
      // React passes null when the list unmounts. The last feed stays, for dispose() to keep.
      this.feed = feed ?? this.feed;
    };
    const scrollEl = vel.mobile ? this.content : window;
    renderPage(this.list, <NewsFeedList {...answer} feed={kept} scrollEl={scrollEl} ref={keepHandle} />);
    this.arrange();
  }

  /** Puts what stands above the posts into its order, on phones. */
  private arrange(): void {
    if (!vel.mobile || !this.content || !this.feedType) return;
    // Taken out and emptied first, since each call builds the parts anew: login hint, pull handle,
    // then switch.
    this.above.remove();
    this.above.replaceChildren();
    if (vel.isPublic) this.above.append(getPublicLoginHint());
    if (this.pullToRefresh?.el) this.above.append(this.pullToRefresh.el);
    const hasChoice = getFeedTypes(this.menuItemData).length > 1;
    this.content.classList.toggle('with-toggle', hasChoice);
    if (hasChoice) this.above.append(createFeedSwitch(this.feedType, this.switchType));
    this.content.prepend(this.above);
  }

  private showLoading(): void {
    if (!this.content) return;
    // Clears the error of an earlier try before the spinner appears.
    unmountNode(this.error);
    this.error.remove();
    this.spinner ??= new Spinner({ cssClass: 'alone' });
    this.spinner.showOrAdd(this.content);
  }

  private readonly onError = (error: ApiError): void => {
    // Aborted calls were ended on purpose, by a newer load or by dispose(), and are no news to the
    // reader.
    if (isAborted(error)) return;
    this.spinner?.wrapper.remove();
    defaultOnError(error);
    // Posts already on screen stay there, and the failure is only reported. The error with its
    // reload button is for an empty page.
    if (this.feed || !this.content) return;
    this.content.append(this.error);
    renderPage(this.error, <FeedError onReload={this.load} />);
  };
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.feed': typeof FeedPage;
  }
}
zarn.setModule('corvane.ui.feed', FeedPage);
