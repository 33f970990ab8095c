import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { type PageObject, StopNavigationError } from '../../core/navigation/PageObject';
import type { Post } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { HeaderButtonElement } from '../../toolkit/header/HeaderOptions';
import { hasNewHeader } from '../../toolkit/header/hasNewHeader';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { goHome } from '../../toolkit/pages/goHome';
import { getPostType, toPostKind } from '../post/getPostLink';
import { followPostLink } from './followPostLink';
import { loadPost, refreshLists, renderPost, renewPost } from './loadPost';
import { type PostData, PostPageBase } from './PostPageBase';
import { createComments, showWantedComment } from './postComments';
import { createPostLinks } from './postHeader';
import { scrollToComments } from './scrollToComments';

/** The page of one post; all navigations to posts share it. The classic page draws the post in its own way. */
export class PostPage extends PostPageBase {
  readonly id: string = 'feed-post-page';

  beforeShow(data?: PostData | null): void {
    const postID = data?.postID?.replace(/\s/g, '');
    if (!postID) {
      goHome();
      throw new StopNavigationError();
    }
    const { post: before } = this;
    const isShown = navigationMgr.history.includes(this);
    if (isShown && vel.mobile && navigationMgr.getPage() !== this) this.closeOthers();
    const isSame = isShown && before?.id === postID;
    if (this.widget && !isSame) this.dispose(isShown);

    this.scrollToComments = Boolean(data?.scrollToComments);
    this.focusComments = Boolean(data?.focusComments);
    this.wantedCommentID = data?.commentID;
    this._skipNavigation = isShown;
    if (isSame) {
      void renewPost(this);
      if (this.wantedCommentID) void showWantedComment(this);
      else if (this.scrollToComments) this.scrollToCommentSection();
      return;
    }
    const post = cacheMgr.getPost(postID) ?? { id: postID, short: true };
    this.post = post;
    this.type = data?.postType ?? (post.channel ? toPostKind(getPostType(post)) : undefined);
    this.title = this.getKindTitle();
    this.preventTracking = Boolean(data?.preventTracking);
    this._postOptions = data?.postOptions;
    this._asOverlay = Boolean(vel.mobile);
    this._classes = this._asOverlay ? [getOverlayTransition()] : [];
    this.getWidget();
    this.refreshHeader();
    void loadPost(this);
    if (isShown) scrollToTop(vel.mobile ? this.content : window);
  }

  /** A post without comments can be complete before its page is shown; others wait for their comments. */
  afterShow(): void {
    const isComplete = this.commentsRenderer?.commentsList && !this.post?.comments?.total;
    // Later, for the navigation still looks at `scrollToComments`, and leaves the focus alone then.
    if (this.scrollToComments && isComplete) queueMicrotask(() => this.scrollToCommentSection());
  }

  override render(): void {
    this._initUI();
    const { content, scroller } = this;
    if (!content || !scroller) return;
    scroller.classList.add('feed-styling', 'feed-type-postView');
    scroller.tabIndex = 0;
    if (!vel.isPublic) this.commentsRenderer = createComments(this);
    // Before the link itself hears of the click: the count of comments leads to this very page.
    const toComments = (event: MouseEvent) => {
      const link = (event.target as Element).closest('.scroll-to-comments, .comments-bethefirst');
      // Cards of other posts stand here, too, as below a collection; theirs lead away.
      const post = link?.closest<HTMLElement>('[data-post-id]');
      if (!link || (post && post.dataset.postId !== this.post?.id)) return;
      event.preventDefault();
      this.scrollToCommentSection();
    };
    content.addEventListener('click', toComments, true);
    domUtil.on<MouseEvent>(content, 'click', 'a', (event, anchor) =>
      followPostLink(event, anchor as HTMLAnchorElement),
    );
  }

  _isComplete({ short, channel }: Post): boolean {
    return !short && Boolean(channel);
  }

  _renderPost(): void {
    renderPost(this);
  }

  /** What the header offers beside the way back. */
  _createLinks(): HeaderButtonElement[] {
    return createPostLinks(this);
  }

  scrollToCommentSection(_kind?: 'textarea', textarea?: HTMLElement): void {
    scrollToComments(this, textarea);
  }

  refreshHeader(): void {
    this.headerTitle = this.getKindTitle();
    const links = this._createLinks();
    const takesLinks = vel.mobile || hasNewHeader();
    this.headerButtons = [...this._getHeaderButtons(true), ...(takesLinks ? links : [])];
    this._refreshHeader();
    if (takesLinks || !links.length || !this.header) return;
    domUtil.createEl('div', 'actions', null, null, this.header).append(...links);
    this.header.classList.add(`buttons-${links.length}`);
  }

  /** Follows what the editor has saved or deleted; without a record it draws the post anew. */
  refresh(post?: Post): void {
    const { post: shown } = this;
    if (!shown || !post) {
      this._renderPost();
      return;
    }
    if (post.id !== shown.id) return;
    if (post.deleted) {
      cacheMgr.removePost(post);
      cacheMgr.dispatchPostsChanged(post.id);
      if (this._asOverlay) this._onClose();
      else navigationMgr.goTo(vel.getHomeLink());
      return;
    }
    // What was asked for before the change is older.
    this._apiCall = api.abortCall(this._apiCall);
    // To be read before saving, which changes the shown record itself.
    const wasDraft = !shown.published;
    const saved = cacheMgr.savePost(post);
    cacheMgr.dispatchPostsChanged(post.id);
    if (post.published || (wasDraft && authMgr.hasRight('MODIFY', post.rights ?? []))) this.post = saved;
    else {
      this._onClose();
      refreshLists();
    }
  }

  override _onDispose(keepsWidget?: boolean): void {
    const { widget } = this;
    for (const name of [...(widget?.classList ?? [])])
      if (/^post-/.test(name)) widget?.classList.remove(name);
    unmountNode(this.postDetailWrapper);
    this.commentsRenderer?.empty();
    this.postDetailWrapper = null;
    this._postOptions = undefined;
    this.header?.remove();
    if (keepsWidget) return;
    this.post = null;
    this.type = undefined;
  }

  /** What the header says; the window's title names the post itself once it is known. */
  private getKindTitle(): string {
    const kind = this.type ? `.${this.type}` : '';
    // Any post's address can lead to a collection, which only the classic page has a title for.
    return i18n.get(`${this.id}.title${kind}`, undefined, i18n.get(`post.title${kind}`));
  }

  /** Closes all other overlays but the editor, and the bookmarks if the post was opened from there. */
  private closeOthers(): void {
    const { history } = navigationMgr;
    const isKept = (other: PageObject, place: number) =>
      other.id === 'editor' || (other.id === 'bookmarks' && place < history.indexOf(this));
    navigationMgr.hideAllOverlays([this, ...history.filter(isKept)], { skipTransition: 'allExceptLast' });
  }
}

export const postPage = new PostPage();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.post': PostPage;
  }
}
zarn.setModule('corvane.ui.post', postPage);
