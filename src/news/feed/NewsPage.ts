import { api } from '../../core/api/api';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import { Deferred } from '../../core/deferred/Deferred';
import { afterPaint } from '../../core/dom/afterPaint';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PullToRefreshHandle } from '../../core/navigation/PageObject';
import type { UnreadMarker } from '../../core/records/unreadMarker';
import { vel } from '../../core/root/vel';
import { closeOverlay } from '../../toolkit/pages/closeOverlay';
import { defaultOnError } from '../../toolkit/ui/failures';
import type { Feed } from './Feed';
import type { FeedAnswer } from './FeedEntry';
import { FeedPageContent } from './FeedPageContent';
import { FeedPageHeader, type HeadedPage } from './FeedPageHeader';

/** A page with the posts of a source, which is an entry of the menu or a channel. */
export abstract class NewsPage<Source extends { unreadMarker?: UnreadMarker }> implements HeadedPage {
  abstract readonly id: string;
  title = '';
  headerTitle = '';
  renderAsPage = true;
  widget?: HTMLElement | null;
  pullToRefresh?: PullToRefreshHandle | null;
  /** The class by which styles tell these pages from the classic ones. */
  protected readonly generation: string = 'new-feed';
  readonly keepsPlace: boolean = true;
  /** Resolves when the posts are on screen, or when they could not be loaded. */
  readonly firstContent = new Deferred<void>();
  protected pageHeader = new FeedPageHeader(this);
  protected readonly body: FeedPageContent = new FeedPageContent(this);
  protected postsCall?: PendingCall<FeedAnswer>;
  private sourceCall?: PendingCall<Source>;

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

  /** How far the content is scrolled at first, to hide what stands above the posts. */
  get initialScrollOffset(): number {
    return 0;
  }

  /** What the client knows of the source. */
  protected abstract readonly source?: Source | null;
  abstract show(data?: NavigationData | null): Promise<void>;
  protected abstract requestSource(): PendingCall<Source>;
  /** Takes over what the server or the client says of the source, and loads its posts unless that has begun. */
  protected abstract takeSource(source: Source): void;
  protected abstract requestPosts(): PendingCall<FeedAnswer>;
  protected abstract showPosts(answer: FeedAnswer): void;
  /** Does what can wait until the posts are on screen. */
  protected abstract followPosts(): void;

  refreshOnPull(rediscover?: boolean): void {
    if (this.source) this.loadPosts();
    else this.load();
    if (rediscover) api.discover().done((session) => void vel.checkPublicArea(session));
  }

  _onClose = (event?: Event | null, options?: HideOptions): void => {
    if (!this.renderAsPage) closeOverlay(this, event, options);
  };

  /** Loads all that the page shows. What the client knows of the source is enough to begin with the posts. */
  protected readonly load = (): void => {
    this.stopLoading();
    this.body.showLoading();
    if (this.source) this.takeSource(this.source);
    else this.loadSource();
  };

  protected stopLoading(): void {
    this.sourceCall = abortCall(this.sourceCall);
    this.postsCall = abortCall(this.postsCall);
  }

  /** Asks for the source. Whoever has its posts on screen has seen what is new in it. */
  protected loadSource(): void {
    abortCall(this.sourceCall);
    this.sourceCall = this.requestSource()
      .done((source) => {
        if (!source) return this.onError({});
        this.takeSource(source);
        if (this.postsCall?.state() === 'resolved') unreadCountService.handleUnread(source.unreadMarker);
      })
      .fail(this.onError);
  }

  protected loadPosts(): void {
    abortCall(this.postsCall);
    this.postsCall = this.requestPosts()
      .done((answer) => {
        this.showPosts(answer);
        void this.firstContent.then(() => this.widget && this.followPosts());
      })
      .fail((error) => this.onPostsError(error))
      .always(this.endLoading);
  }

  protected onPostsError(error: ApiError): void {
    this.onError(error);
  }

  /** Names the page for screen readers and, while it is the topmost one, in the title of the window. */
  protected nameInDocument(): void {
    if (!this.renderAsPage) this.widget?.setAttribute('aria-label', this.headerTitle);
    if (navigationMgr.getPage() !== this) return;
    navigationMgr.showPageIdentifierToDocRootEl(this);
    navigationMgr.updateTitle(this);
  }

  private readonly onError = (error: ApiError): void => {
    if (isAborted(error)) return;
    defaultOnError(error);
    // Posts from before stay.
    if (this.body.hasPosts) this.body.endLoading();
    else this.body.showNote(this.load);
    this.endLoading();
  };

  /** Tells those who wait for the content that it is there, or can't come. */
  private readonly endLoading = (): void => {
    this.pullToRefresh?.updateScrollOffset(this.initialScrollOffset);
    this.pullToRefresh?.afterLoad?.();
    void afterPaint().then(() => this.firstContent.resolve());
  };
}
