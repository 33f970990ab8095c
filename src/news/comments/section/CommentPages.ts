import { type ApiError, isAborted } from '../../../core/errors/ApiError';
import { linkStore } from '../../../core/links/LinkStore';
import type { Comment } from '../../../core/records/comment';
import type { LinkRecord } from '../../../core/records/link';
import type { PagedList } from '../../../core/records/paging';
import { askTimes } from '../../../core/requests/send';
import { ObservableValue } from '../../../core/slots/ObservableValue';
import { AppStore } from '../../../core/store/AppStore';
import { commentCacheBulk } from '../../../core/store/commentSlice';
import { i18n } from '../../../core/texts/i18n';
import { PerformanceTracker } from '../../../core/tracking/PerformanceTracker';
import { isPerformanceTracked } from '../../../core/tracking/performanceEvents';
import { sizeof } from '../../../core/util/sizeof';
import { defaultOnError } from '../../../toolkit/ui/failures';
import { SEARCH_PAGE_SIZE } from '../revealComment';

type Page = PagedList<Comment>;
export type ParentType = 'post' | 'comment';
/** Loads the first page, until the controller ends that. */
export type LoadComments = (controller?: AbortController) => Promise<Page>;

interface CommentPagesState {
  /** The loaded comments, the newest first and without a gap. */
  ids: readonly string[];
  /** Written here since then, the newest first. */
  written: readonly string[];
  /** Leads to older comments. */
  next?: LinkRecord;
  /** The link whose page is on its way. */
  followed?: LinkRecord;
  /** Nothing is known yet, and the first page is on its way. */
  isOpening: boolean;
  hasFailed: boolean;
}

const nothing: CommentPagesState = { ids: [], written: [], isOpening: true, hasFailed: false };

const getIDs = (comments: readonly Comment[]) => comments.map(({ id }) => id);

/** The same link, but to so many comments, where its address says how many. */
const withLimit = (link: LinkRecord, limit?: number): LinkRecord =>
  limit ? { ...link, href: link.href.replace(/([?&]limit=)\d+/, `$1${limit}`) } : link;

/**
 * Which comments stand under a post or under another comment, as far as they are loaded. The first page can come anew at
 * any time and leaves what is older in its place; the records are in the shared store.
 */
export class CommentPages {
  readonly state = new ObservableValue(nothing);
  /** Of the first page that is on its way; what comes of an earlier one reaches nobody. */
  private controller?: AbortController;
  /** How many comments come at a time. */
  private limit?: number;
  /** What came with the answered comment. */
  private embedded?: readonly Comment[];

  constructor(
    private readonly loadFirst: LoadComments,
    private readonly parentType: ParentType,
    answers?: Comment['comments'],
  ) {
    this.takeAnswers(answers);
  }

  /** Loads the first page, unless all is there. Answers that have come with their comment are taken in whenever they do. */
  open(answers?: Comment['comments']): void {
    const isIncomplete = this.takeAnswers(answers);
    if (isIncomplete || this.state.get().isOpening) void this.reload();
  }

  /** Loads the first page, for the first time or for what others have written since. */
  readonly reload = async (): Promise<void> => {
    this.controller?.abort();
    const controller = new AbortController();
    this.controller = controller;
    if (!this.state.get().ids.length) this.change({ isOpening: true });
    try {
      const page = await this.loadNewest(controller);
      if (controller.signal.aborted) return;
      this.limit = page.limit;
      this.change({ ...this.join(page), written: [], isOpening: false, hasFailed: false });
    } catch {
      // What is there already stays, and can be read on.
      if (!controller.signal.aborted && this.state.get().isOpening)
        this.change({ isOpening: false, hasFailed: true });
    }
  };

  /** Loads the next older comments, unless they are on their way. */
  readonly loadMore = async (limit = this.limit): Promise<void> => {
    const { next, followed } = this.state.get();
    if (!next || next === followed) return;
    this.change({ followed: next });
    // The list may have begun anew meanwhile, or ended.
    const isStillNext = () => this.state.get().next === next;
    try {
      const page = await this.follow(next, limit);
      if (!isStillNext()) return;
      const ids = [...new Set([...this.state.get().ids, ...getIDs(page.data)])];
      // An empty page is the last one, even if it links to another.
      const links = page.data.length ? page.links : undefined;
      this.change({ ids, next: links?.next, followed: undefined, hasFailed: false });
    } catch (error) {
      if (!isStillNext()) return;
      this.change({ followed: undefined, hasFailed: true });
      if (!isAborted(error as ApiError)) defaultOnError(i18n.get('rendering.comments.error'));
    }
  };

  /** Shows at once what was written here. */
  add(id: string): void {
    this.change({ written: [id, ...this.state.get().written] });
    void this.reload();
  }

  dispose(): void {
    this.controller?.abort();
    this.embedded = undefined;
    this.state.set(nothing);
  }

  private change(changes: Partial<CommentPagesState>): void {
    this.state.set({ ...this.state.get(), ...changes });
  }

  /** Where there are few answers, all of them come with the comment. Of many, it tells whether some aren't known here. */
  private takeAnswers({ data, total }: Partial<Page> = {}): boolean {
    if (!data || data === this.embedded) return false;
    this.embedded = data;
    if (data.length !== total) return data.some(({ id }) => !this.state.get().ids.includes(id));
    this.change({ ids: getIDs(data), written: [], next: undefined, isOpening: false, hasFailed: false });
    return false;
  }

  /** The first page, and what lies between it and the comments that are there, if others have written much. */
  private async loadNewest(controller: AbortController): Promise<Page> {
    const page = await this.take(this.loadFirst(controller));
    const next = page.links?.next;
    const { ids } = this.state.get();
    const isKnown = ({ id }: Comment) => ids.includes(id);
    if (!next || !ids.length || page.data.some(isKnown)) return page;
    const { data } = await this.follow(next, SEARCH_PAGE_SIZE);
    return { ...page, data: [...page.data, ...data.slice(0, data.findIndex(isKnown) + 1)] };
  }

  private follow(next: LinkRecord, limit?: number): Promise<Page> {
    const links = { next: withLimit(next, limit) };
    return this.take(linkStore.performActionPromise<Page>({ links }, 'next'));
  }

  /** Puts a new first page before the older comments. Where it doesn't reach them, the list begins anew. */
  private join(page: Page): Pick<CommentPagesState, 'ids' | 'next'> {
    const { ids, next } = this.state.get();
    const newest = getIDs(page.data);
    const lastShared = ids.findLastIndex((id) => newest.includes(id));
    if (lastShared < 0 || !page.links?.next) return { ids: newest, next: page.links?.next };
    return { ids: [...newest, ...ids.slice(lastShared + 1)], next };
  }

  private async take(request: Promise<Page>): Promise<Page> {
    const mark = PerformanceTracker.start(`fetch-${this.parentType}-comments`);
    const page = await request;
    const { offset, limit, total, data } = page;
    if (isPerformanceTracked()) PerformanceTracker.finish(mark, { offset, limit, total, size: sizeof(page) });
    const withAnswers = data.flatMap((comment) => [comment, ...(comment.comments?.data ?? [])]);
    AppStore.dispatch(commentCacheBulk(withAnswers, askTimes.get(page)));
    return page;
  }
}
