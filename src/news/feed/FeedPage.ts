import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import { Deferred } from '../../core/deferred/Deferred';
import { afterPaint } from '../../core/dom/afterPaint';
import { domUtil } from '../../core/dom/domUtil';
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
import { defaultOnError } from '../../toolkit/ui/failures';
import { chooseFeedType, getFeedTypes } from './chooseFeedType';
import type { Feed } from './Feed';
import type { FeedAnswer } from './FeedEntry';
import { FeedPageContent } from './FeedPageContent';
import { FeedPageHeader } from './FeedPageHeader';
import { keepFeed, takeKeptFeed } from './keptFeeds';
import type { NewsPage } from './NewsPage';
import { requestFeed } from './requestFeed';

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
  pullToRefresh?: PullToRefreshHandle | null;
  readonly firstContent = new Deferred<void>();
  private readonly pageHeader = new FeedPageHeader(this);
  private readonly body = new FeedPageContent(this);
  private shownInHeader = '';
  /** What the mounted list shows, while another type may be on its way. */
  private shownType?: FeedType;
  private itemCall?: PendingCall<MenuNode>;
  private feedCall?: PendingCall<FeedAnswer>;
  private stopListening?: () => void;

  get header(): HTMLElement | null {
    return this.pageHeader.element;
  }

  get content(): HTMLElement | null {
    return this.widget ? this.body.element : null;
  }

  /** The entries of the mounted list. */
  get feed(): Feed | null {
    return this.body.feed;
  }

  async show(data?: NavigationData | null): Promise<void> {
    if (!data?.menuItemID) {
      setTimeout(() => navigationMgr.goTo(vel.getHomeLink()), 10);
      return;
    }
    this.menuItemID = data.menuItemID as string;
    this.menuItemData = authMgr.getMenuItem(this.menuItemID);
    const isTopLevel = this.menuItemData && !this.menuItemData.parent;
    this.renderAsPage = !vel.mobile || Boolean(isTopLevel && !navigationMgr.hasSearchOverlay());
    if (data.forceOverlay) this.renderAsPage = false;

    const transition = this.renderAsPage ? '' : getOverlayTransition();
    const classes = `page new-feed feed feed-${this.menuItemID} ${transition}`;
    this.widget = domUtil.createEl('div', classes.trim());
    this.widget.append(this.body.element);
    this.stopListening = unreadCountService.on('hasUnreadsChanged', () => this.pageHeader.render());
    if (!this.menuItemData) this.refreshHeader();
    const kept = takeKeptFeed(this.menuItemID);
    this.feedType = this.shownType = kept?.feedType;
    this.load();
    if (this.renderAsPage) await navigationMgr.showPage(this);
    else navigationMgr.showOverlay(this);
    if (kept && !this.feed) this.body.showFeed({}, kept.feed);
    a11yUtil.focusHeader(this.header);
  }

  /** Shows the other type of feed and remembers it. */
  switchType = (type?: FeedType): void => {
    const isOffered = getFeedTypes(this.menuItemData).length > 1 || type === 'dashboard';
    if (!type || type === this.feedType || !isOffered) return;
    this.feedType = type;
    authMgr.setFeedTypePreference(this.menuItemID, type);
    scrollToTop(vel.mobile ? this.content : window);
    this.load();
  };

  /** Loads the feed again; the whole page if the branch has changed what it offers. */
  refresh(): void {
    const before = this.menuItemData;
    if (!before) return;
    this.menuItemData = authMgr.getMenuItem(this.menuItemID) ?? before;
    if (diffArrays(getFeedTypes(before), getFeedTypes(this.menuItemData))?.length) this.load();
    else if (this.pullToRefresh) this.pullToRefresh.load();
    else this.loadFeed();
  }

  refreshOnPull(rediscover?: boolean): void {
    if (this.menuItemData) this.loadFeed();
    else this.load();
    if (rediscover) api.discover().done((session) => void vel.checkPublicArea(session));
  }

  refreshHeader(): void {
    const titles = navigationMgr.getPageTitles(this, this.menuItemData?.config?.localization);
    Object.assign(this, titles);
    const shown = JSON.stringify([titles, this.feedType, getFeedTypes(this.menuItemData)]);
    if (this.header && shown === this.shownInHeader) return;
    this.shownInHeader = shown;
    this.pageHeader.render();
  }

  _onClose = (event?: Event | null): void => {
    if (!this.renderAsPage) closeOverlay(this, event);
  };

  dispose(): void {
    this.itemCall = abortCall(this.itemCall);
    this.feedCall = abortCall(this.feedCall);
    this.stopListening?.();
    const { feed, shownType: feedType } = this;
    this.body.dispose();
    if (feed && feedType) keepFeed(this.menuItemID, { feed, feedType });
    this.pageHeader.dispose();
    this.widget?.remove();
    this.widget = this.menuItemData = null;
  }

  /** Loads the feed of the menu item. What the menu says of the item is enough to begin; its news follow the posts. */
  private readonly load = (): void => {
    this.itemCall = abortCall(this.itemCall);
    this.feedCall = abortCall(this.feedCall);
    this.body.showLoading();
    if (this.menuItemData) {
      this.takeItem(this.menuItemData);
      void this.firstContent.then(() => this.widget && this.loadItem());
    } else this.loadItem();
  };

  private loadItem(): void {
    this.itemCall = api
      .getMenuItem(this.menuItemID)
      .done((item) => {
        if (item) this.takeItem(item);
        else this.onError({});
      })
      .fail(this.onError);
  }

  /** Takes over what is known of the menu item, and loads its feed unless that has begun. */
  private takeItem(item: MenuNode): void {
    const feedType = chooseFeedType(item, this.feedType);
    const hasBegun = this.feedCall && feedType === this.feedType;
    this.menuItemData = item;
    this.feedType = feedType;
    this.refreshHeader();
    this.body.arrange();
    if (!hasBegun) this.loadFeed();
    if (navigationMgr.getPage() !== this) return;
    navigationMgr.showPageIdentifierToDocRootEl(this);
    navigationMgr.updateTitle(this);
  }

  private loadFeed(): void {
    const { menuItemID, feedType } = this;
    if (!feedType) return;
    abortCall(this.feedCall);
    this.feedCall = requestFeed(menuItemID, feedType)
      .done((answer) => {
        this.shownType = feedType;
        this.body.showFeed(answer);
        void this.firstContent.then(() => this.followFeed());
      })
      .fail((error) => {
        this.onError(error);
        if (!isAborted(error)) this.returnToShownType();
      })
      .always(this.endLoading);
  }

  /** Lets the reader choose the type again that didn't come. */
  private returnToShownType(): void {
    if (!this.feed || this.feedType === this.shownType) return;
    this.feedType = this.shownType;
    this.refreshHeader();
    this.body.arrange();
  }

  /** Whoever has the posts on screen has seen what is new, and may want to add to it. */
  private followFeed(): void {
    if (!this.widget) return;
    const { unreadMarker } = authMgr.getMenuItem(this.menuItemID) ?? this.menuItemData ?? {};
    unreadCountService.handleUnread(unreadMarker);
    void this.pageHeader.loadCreatePost();
  }

  private readonly onError = (error: ApiError): void => {
    if (isAborted(error)) return;
    defaultOnError(error);
    this.body.showError(this.load);
    this.endLoading();
  };

  /** Tells those who wait for the content that it is there, or can't come. */
  private readonly endLoading = (): void => {
    this.pullToRefresh?.afterLoad?.();
    void afterPaint().then(() => this.firstContent.resolve());
  };
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.feed': typeof FeedPage;
  }
}
zarn.setModule('corvane.ui.feed', FeedPage);
