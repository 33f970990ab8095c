import { abortCall } from '../../core/api/PendingCall';
import { Deferred } from '../../core/deferred/Deferred';
import { isAborted } from '../../core/errors/ApiError';
import { describeFailure } from '../../core/errors/describeFailure';
import { linkStore } from '../../core/links/LinkStore';
import { copy } from '../../core/util/common';
import { createEntries, type ItemFilter, type MemberEntry } from './MemberEntry';
import type { MemberPage, MemberQuery, MemberType, ResultsMeta } from './memberTypes';

export interface MemberSearchOptions {
  /** The page of each kind to begin with, and what else the server is told. */
  queryOpts?: { [type: string]: MemberQuery };
  itemFilter?: ItemFilter;
}

const PAGE_SIZE = 10;
const INVITED = 'users_inactive';

/** Asks for the members of several kinds to whom a term fits, all at once, and then for more of them. */
export class MemberSearch {
  private readonly queries: { [type: string]: MemberQuery };
  private readonly pages: { [type: string]: ResultsMeta } = {};
  /** The kinds whose last page didn't come. */
  private readonly failed = new Set<string>();
  private calls: { abort(): void }[] = [];
  private result: Deferred<MemberEntry[], string>;

  constructor(
    readonly term: string,
    /** A kind that the server doesn't know is taken out, so that no later search asks for it. */
    private readonly types: string[],
    private readonly handlers: { [type: string]: MemberType },
    private readonly options: MemberSearchOptions = {},
  ) {
    this.queries = copy(options.queryOpts ?? {});
    this.result = this.fetch(types);
  }

  /** The members of the page that was asked for last. */
  get entries(): Deferred<MemberEntry[], string> {
    return this.result;
  }

  get isRunning(): boolean {
    return this.result.state() === 'pending';
  }

  get hasMore(): boolean {
    return this.types.some((type) => this.pages[type]?.hasMore);
  }

  get hasFailed(): boolean {
    return this.failed.size > 0;
  }

  /**
   * Whether the next page can be added at the end of the list. Only members of the last kind stand there; more of the
   * others would have to go in between. Before the first answer, this is certain for a list of one kind alone.
   */
  get isEndless(): boolean {
    const { types, pages } = this;
    if (!Object.keys(pages).length) return types.length === 1;
    const last = types.at(-1) ?? '';
    return pages[last]?.hasMore !== false && !types.slice(0, -1).some((type) => pages[type]?.hasMore);
  }

  loadNext(lastTypeOnly = false): Deferred<MemberEntry[], string> {
    if (this.isRunning) {
      throw new Error('The operation is still running. Loading next is not allowed atm.');
    }
    return this.fetch(lastTypeOnly ? this.types.slice(-1) : this.types);
  }

  /** Asks again for the pages that didn't come. */
  tryAgain(): Deferred<MemberEntry[], string> {
    return this.isRunning ? this.result : this.fetch([...this.failed]);
  }

  cancel(): void {
    this.result.reject('canceled');
    for (const call of this.calls) abortCall(call);
  }

  private fetch(types: string[]): Deferred<MemberEntry[], string> {
    const result = new Deferred<MemberEntry[], string>();
    this.calls = [];
    this.result = result;
    void Promise.all(types.map((type) => this.fetchType(type))).then((pages) => {
      result.resolve(pages.flat());
    });
    return result;
  }

  /** The next page of one kind; nothing if it can't be had. */
  private async fetchType(type: string): Promise<MemberEntry[]> {
    const handler = this.handlers[type];
    const { limit = PAGE_SIZE, offset = 0, ...others } = this.queries[type] ?? {};
    const meta = this.pages[type];
    const query = { ...others, limit, offset: meta ? offset + limit : offset };
    try {
      const call = handler.fetch(this.term, query, meta);
      if (call.xhr) this.calls.push(call.xhr);
      const page = await call;
      this.failed.delete(type);
      this.queries[type] = { ...query, limit: page.limit ?? limit, offset: page.offset ?? query.offset };
      this.pages[type] = readMeta(page);
      return createEntries(type, handler, page.data, this.options.itemFilter);
    } catch (error) {
      if (isAborted(error)) return [];
      console.info(`The members of the kind "${type}" could not be loaded`, describeFailure(error));
      if (type !== INVITED) this.failed.add(type);
      else if (this.types.includes(type)) this.types.splice(this.types.indexOf(type), 1);
      return [];
    }
  }
}

/** An empty page is the last one, whatever else the server says. */
function readMeta(page: MemberPage): ResultsMeta {
  const { data = [], total = 0, offset = Number.NaN, limit = Number.NaN } = page;
  const nextLink = linkStore.getAction(page, 'next');
  return { hasMore: data.length > 0 && (nextLink !== null || total > offset + limit), nextLink };
}
