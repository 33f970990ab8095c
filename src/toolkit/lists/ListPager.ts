import { abortCall } from '../../core/api/PendingCall';
import { Spinner } from '../../core/dom/Spinner';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import type { PagedList } from '../../core/records/paging';
import { defaultOnError } from '../ui/failures';
import { createFailureNote } from './createFailureNote';
import { EndlessScrolling } from './EndlessScrolling';
import './listPager.css';

/** A call that may be given up. */
type Call<Page> = PromiseLike<Page> & { abort?(): void };

interface ListPagerOptions<Entry, Page extends PagedList<Entry>> {
  /** Holds the entries; behind them, the pager shows that it loads, or that it failed. */
  list: HTMLElement;
  /** Asks for the entries from that place on. A call that can be given up is, when its answer is of no use any more. */
  request: (offset: number) => Call<Page>;
  /** Draws a page. The first one comes again after `reload` and then replaces all that the list shows. */
  show: (page: Page, isFirst: boolean) => void;
  /** How many entries a page stands for, also when the server leaves some of them out. By default, those that came. */
  pageSize?: number;
  /** What is said when entries didn't come. */
  errorText?: string;
}

/**
 * Loads a list page by page, as far as people scroll. One page is asked for at a time, late answers are dropped, and an
 * empty page ends the list, whatever total the server tells. Whoever makes a pager ends it with `dispose`.
 */
export class ListPager<Entry, Page extends PagedList<Entry> = PagedList<Entry>> {
  /** Where the next page begins. Owners that take entries off the end of the list set it back. */
  offset: number;
  private hasMore = true;
  private call?: Call<Page>;
  private readonly spinner = new Spinner({ cssClass: 'alone list-loader' });
  private failure?: HTMLElement;
  private isDisposed = false;
  private readonly scrolling: EndlessScrolling;

  constructor(
    private readonly options: ListPagerOptions<Entry, Page>,
    private readonly start = 0,
  ) {
    this.offset = start;
    this.scrolling = new EndlessScrolling({
      scroller: options.list,
      callback: () => void this.loadMore(),
      hasMore: () => this.hasMore && !this.failure,
      getApiCall: () => this.call,
    });
  }

  /** Shows a first page that its owner has loaded, and goes on from there. */
  begin(page: Page): void {
    this.take(page, this.start);
  }

  /** Loads the next page, unless one is on its way or there is none. */
  async loadMore(): Promise<void> {
    if (!this.call && this.hasMore) await this.load(this.offset);
  }

  /** Begins anew; what the list shows stays until the first page is there. */
  reload(): Promise<void> {
    return this.load(this.start);
  }

  dispose(): void {
    this.isDisposed = true;
    abortCall(this.call);
    this.finish();
    this.scrolling._removeScrollHandler();
  }

  private async load(offset: number): Promise<void> {
    if (this.isDisposed) return;
    abortCall(this.call);
    this.finish();
    const call: Call<Page> = this.options.request(offset);
    this.call = call;
    if (offset === this.offset) this.spinner.showOrAdd(this.options.list);
    const page = await Promise.resolve(call).catch((error: ApiError) => {
      if (this.call === call) this.fail(error, offset);
    });
    if (this.call !== call) return;
    if (page?.data) this.take(page, offset);
    else this.fail({}, offset);
  }

  private take(page: Page, offset: number): void {
    this.finish();
    this.options.show(page, offset === this.start);
    const { data, total, limit = 1 } = page;
    this.offset = offset + (this.options.pageSize ?? data.length);
    const isComplete = total === undefined ? data.length < limit : this.offset >= total;
    this.hasMore = data.length > 0 && !isComplete;
    this.scrolling.addScrollHandler();
  }

  private fail(error: ApiError, offset: number): void {
    this.finish();
    if (isAborted(error)) return;
    defaultOnError(error);
    // A list that could not be renewed is still there, and can be read on.
    if (offset === this.offset) this.offerAnotherTry();
    this.scrolling.addScrollHandler();
  }

  private offerAnotherTry(): void {
    const { list, errorText } = this.options;
    this.failure = createFailureNote(() => void this.load(this.offset), errorText);
    list.append(this.failure);
  }

  /** No call is under way any more, and nothing is said about the last one. */
  private finish(): void {
    this.call = undefined;
    this.spinner.wrapper.remove();
    this.failure?.remove();
    this.failure = undefined;
  }
}
