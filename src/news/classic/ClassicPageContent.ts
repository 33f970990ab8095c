import type { PendingCall } from '../../core/api/PendingCall';
import type { PageObject } from '../../core/navigation/PageObject';
import type { PagedList } from '../../core/records/paging';
import { ListPager } from '../../toolkit/lists/ListPager';
import type { FeedAnswer, FeedEntry } from '../feed/FeedEntry';
import { FeedPageContent } from '../feed/FeedPageContent';
import { FeedRenderer, type FeedResult } from './FeedRenderer';
import type { FeedRendererOptions } from './FeedRendererOptions';

/** The feed that a classic page shows at the moment. */
export interface ClassicFeed {
  /** Pages that offer several feeds keep each one under its name. */
  name: string;
  options: FeedRendererOptions;
  /** How many entries it leaves out at the start. */
  start?: number;
  request: (offset: number) => PendingCall<FeedAnswer>;
  /** The answer as its renderer takes it. */
  read?: (answer: FeedAnswer) => FeedResult;
}

/** Loads the pages of a feed as people scroll. */
export class FeedPager extends ListPager<FeedEntry> {
  constructor(
    private readonly renderer: FeedRenderer,
    { start, request, read = (answer) => answer }: ClassicFeed,
  ) {
    super(
      {
        list: renderer.getWidget(),
        request: (offset) => request(offset) as PendingCall<Required<FeedAnswer>>,
        show: (page) => renderer.render(read(page)),
      },
      start,
    );
  }

  /** Posts may have gone from the feed meanwhile. */
  override loadMore(): Promise<void> {
    this.offset = this.renderer.getOffset();
    return super.loadMore();
  }
}

/** What a classic page with posts shows below its header. */
export class ClassicPageContent extends FeedPageContent {
  private readonly renderers = new Map<string, FeedRenderer>();
  private pager?: FeedPager;

  constructor(
    page: PageObject,
    private readonly getFeed: () => ClassicFeed,
    /** Readers who come back see the posts of the last visit at once. */
    private readonly keepsPosts = false,
  ) {
    super(page);
  }

  override get hasPosts(): boolean {
    return this.renderers.get(this.getFeed().name)?.isEmpty === false;
  }

  /** Shows what is there of the feed while it is loaded anew. */
  override showLoading(): void {
    const feed = this.renderer.getWidget();
    if (feed.parentElement !== this.list) {
      this.pager?.dispose();
      this.list.replaceChildren(feed);
    }
    super.showLoading();
    if (this.hasPosts) this.endLoading();
  }

  override showFeed(answer: FeedAnswer): void {
    const feed = this.getFeed();
    this.endLoading();
    this.pager?.dispose();
    this.renderer.empty();
    this.renderer.setOffset(feed.start ?? 0);
    this.pager = new FeedPager(this.renderer, feed);
    this.pager.begin({ ...answer, data: answer.data ?? [] } as PagedList<FeedEntry>);
  }

  /** The list keeps no room above the note. */
  override showNote(onReload: () => void, text?: string): void {
    this.list.replaceChildren();
    super.showNote(onReload, text);
  }

  /** Ends the feeds, or keeps them for the next visit, long ones in part. */
  override clear(): void {
    super.clear();
    this.pager?.dispose();
    for (const renderer of this.renderers.values()) {
      if (this.keepsPosts) renderer.trim();
      else renderer.dispose();
    }
    if (!this.keepsPosts) this.renderers.clear();
  }

  private get renderer(): FeedRenderer {
    const { name, options } = this.getFeed();
    const known = this.renderers.get(name);
    if (known) return known;
    const renderer = new FeedRenderer(options);
    renderer.getWidget().classList.add('scroller');
    this.renderers.set(name, renderer);
    return renderer;
  }
}
