/*
 * Shows the news of one menu item, as a page or as an overlay, on top of the loading that NewsPage
 * provides. show() decides on the form, builds the widget and calls load(); takeSource() settles
 * the feed type and asks for posts, and showPosts() mounts or refreshes them. During a switch,
 * feedType is the type asked for and shownType the one on screen, until the posts arrive or
 * onPostsError() goes back. dispose() keeps the feed under the menu item's id, where the next
 * show() looks for it.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import type { FeedType, MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { diffArrays } from '../../core/util/common';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { goHome } from '../../toolkit/pages/goHome';
import { getPublicLoginHint } from '../../toolkit/ui/publicLogin';
import { chooseFeedType, getFeedTypes } from './chooseFeedType';
import { createFeedSwitch, type FeedChoice, getHiddenHeight, keepChoiceFocused } from './createFeedSwitch';
import type { FeedAnswer } from './FeedEntry';
import { keepFeed, takeKeptFeed } from './keptFeeds';
import { NewsPage } from './NewsPage';
import { requestFeed } from './requestFeed';

/** A page of the menu that shows news: the newest posts of its channels, by channel or in one row. */
export class FeedPage extends NewsPage<MenuNode> {
  readonly id = 'feed';
  menuItemID = '';
  menuItemData?: MenuNode | null;
  feedType?: FeedType;
  /** What the mounted list shows, while another type may be on its way. */
  protected shownType?: FeedType;

  protected get source(): MenuNode | null | undefined {
    return this.menuItemData;
  }

  /**
   * Undefined until a type is settled and the item offers more than one, so callers can use it
   * both as a test and as what the switch needs.
   */
  get feedChoice(): FeedChoice | undefined {
    const { feedType: currentType, switchType: onSwitch } = this;
    return currentType && getFeedTypes(this.menuItemData).length > 1 ? { currentType, onSwitch } : undefined;
  }

  override get initialScrollOffset(): number {
    // Whoever has just used the choice keeps it in sight.
    const isInUse = this.body.above.contains(document.activeElement);
    return this.feedChoice && !isInUse ? getHiddenHeight() : 0;
  }

  async show(data?: NavigationData | null): Promise<void> {
    if (!data?.menuItemID) return goHome();
    this.menuItemID = data.menuItemID as string;
    this.menuItemData = authMgr.getMenuItem(this.menuItemID);
    const isTopLevel = this.menuItemData && !this.menuItemData.parent;
    // Desktop gets a page. A phone gets one only for a top-level item with no search overlay open;
    // an item not yet known counts as an overlay there.
    this.renderAsPage = !vel.mobile || Boolean(isTopLevel && !navigationMgr.hasSearchOverlay());
    if (data.forceOverlay) this.renderAsPage = false;

    const transition = this.renderAsPage ? '' : getOverlayTransition();
    const classes = `page ${this.generation} feed feed-${this.menuItemID} ${transition}`;
    this.widget = domUtil.createEl('div', classes.trim());
    this.widget.append(this.body.element);
    // The header draws nothing without a widget, so this comes after its creation. A known item
    // gets its header through takeSource() instead.
    if (!this.menuItemData) this.refreshHeader();
    // Taken before load(), because takeSource() hands the present feedType to chooseFeedType().
    const kept = takeKeptFeed(this.menuItemID);
    this.feedType = this.shownType = kept?.feedType;
    this.load();
    if (this.renderAsPage) await navigationMgr.showPage(this);
    else navigationMgr.showOverlay(this);
    // Posts that arrived while the page was being shown are newer than the kept ones and stay.
    if (kept && !this.feed) this.body.showFeed({}, kept.feed);
    a11yUtil.focusHeader(this.header);
  }

  /** Only what is in the document can be scrolled, and the posts may have come before. */
  afterShow(): void {
    if (this.body.hasPosts) this.scrollToPosts();
  }

  /** Shows the other type of feed and remembers it. */
  switchType = (type?: FeedType): void => {
    // 'dashboard' passes even where the item offers a single type.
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
    // A changed offer can change the type and the switch, so the item goes through the whole load
    // again; otherwise new posts are enough.
    if (diffArrays(getFeedTypes(before), getFeedTypes(this.menuItemData))?.length) this.load();
    else if (this.pullToRefresh) this.pullToRefresh.load();
    else this.loadPosts();
  }

  refreshHeader(): void {
    // The header reads its titles from the page, so they are copied onto it before render().
    Object.assign(this, navigationMgr.getPageTitles(this, this.menuItemData?.config?.localization));
    this.pageHeader.render();
  }

  dispose(): void {
    this.stopLoading();
    // Read before clear(), which drops the feed. The shown type is kept because feedType may
    // already name one whose posts never came.
    const { feed, shownType: feedType } = this;
    this.body.clear();
    if (feed && feedType) keepFeed(this.menuItemID, { feed, feedType });
    this.pageHeader.dispose();
    this.widget?.remove();
    this.widget = this.menuItemData = null;
  }

  protected requestSource(): PendingCall<MenuNode> {
    return api.getMenuItem(this.menuItemID);
  }

  protected takeSource(item: MenuNode): void {
    const feedType = chooseFeedType(item, this.feedType);
    // Compared before feedType is overwritten. If the posts of 'posts' are already requested and
    // the server's item gives 'posts' again, no second request starts; if it gives 'dashboard',
    // one does.
    const hasBegun = this.postsCall && feedType === this.feedType;
    this.menuItemData = item;
    this.feedType = feedType;
    this.refreshHeader();
    this.arrange();
    if (!hasBegun) this.loadPosts();
    this.nameInDocument();
  }

  protected requestPosts(): PendingCall<FeedAnswer> {
    return requestFeed(this.menuItemID, this.feedType ?? 'dashboard');
  }

  protected showPosts(answer: FeedAnswer): void {
    // Asked before showFeed(), which sets the feed. Later answers leave the reader's scroll
    // position alone.
    const isFirst = !this.body.hasPosts;
    this.shownType = this.feedType;
    this.body.showFeed(answer);
    if (isFirst) this.scrollToPosts();
  }

  protected followPosts(): void {
    this.loadSource();
    const { menuItemID, renderAsPage } = this;
    const isMainPage = navigationMgr.isMainPage(this);
    const isLeft = !vel.mobile || (appEnvironment.isIOS && !isMainPage);
    const isAllowed = authMgr.hasRight('ACCESS_ADMIN_DASHBOARD');
    // A desktop page gives 'left', an iPhone's main page 'right right-2', its other pages 'left',
    // and an overlay 'right' everywhere.
    const position = renderAsPage ? (isLeft ? 'left' : 'right right-2') : 'right';
    void this.pageHeader.loadCreatePost({ menuItemID, isMainPage, isAllowed, position });
  }

  /** Lets the reader choose the type again that didn't come. */
  protected override onPostsError(error: ApiError): void {
    super.onPostsError(error);
    // With 'dashboard' on screen and 'posts' failing, feedType returns to 'dashboard'; otherwise
    // switchType() would ignore a second try at 'posts' as no change.
    if (isAborted(error) || !this.body.hasPosts || this.feedType === this.shownType) return;
    this.feedType = this.shownType;
    this.refreshHeader();
    this.arrange();
  }

  /** Hides what stands above the posts at first. */
  private scrollToPosts(): void {
    const { body, initialScrollOffset: start } = this;
    // In this order, for reading `scrollTop` makes the browser lay out the page at once.
    if (start > 0 && body.element.scrollTop < start) body.element.scrollTop = start;
  }

  /** Puts what stands above the posts into its order, on phones. */
  private arrange(): void {
    const { body, feedChoice, pullToRefresh } = this;
    if (!vel.mobile) return;
    body.element.classList.toggle('with-toggle', Boolean(feedChoice));
    const parts = [
      vel.isPublic && getPublicLoginHint(),
      pullToRefresh?.el,
      feedChoice && createFeedSwitch(feedChoice),
    ];
    // Replacing the children takes the old switch out of the document, and the focus with it, so
    // the exchange runs inside this helper.
    keepChoiceFocused(() => {
      body.above.replaceChildren(...parts.filter((part) => part instanceof HTMLElement));
      return body.above;
    });
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.feed': typeof FeedPage;
  }
}
zarn.setModule('corvane.ui.feed', FeedPage);
