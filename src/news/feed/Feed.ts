import type { VirtualItem } from '@tanstack/react-virtual';
import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import type { LinkRecord, Links } from '../../core/records/link';
import type { Post } from '../../core/records/post';
import { AppStore } from '../../core/store/AppStore';
import { postRemove, postUpdateBulk } from '../../core/store/postSlice';
import { tellOnce } from '../../toolkit/ui/tellOnce';
import { type FeedAnswer, type FeedEntry, getPosts, isPost } from './FeedEntry';

export interface FeedRow {
  id: string;
  /** Absent while the row is far from what is on screen. */
  entry?: FeedEntry;
  /** The link that brought the entry and can bring it again; without one the entry always stays. */
  source?: LinkRecord;
}

/** So many rows before and after those in sight keep their entries. */
const KEPT = 100;
/** An entry comes back when the reader is that many rows away. */
const NEAR = 20;

/** The post of that id, or nothing if the server has it no more. */
async function loadPost(id: string): Promise<Post | []> {
  try {
    return await api.getArticle(id);
  } catch (error) {
    if ((error as ApiError).type?.startsWith('req-abort')) throw error;
    return [];
  }
}

/**
 * The rows of a feed, loaded page by page. A feed can be so long that its posts would fill the memory, so rows far from
 * the reader keep only their ids and load their entries again when the reader comes back.
 */
export class Feed {
  private rows: readonly FeedRow[] = [];
  private links?: Links;
  /** The server's count of all entries. */
  total = 0;
  /** Which rows are in sight; unknown where the whole list stays in the page. */
  private shown?: { first: number; last: number };
  /** Where the reader left the list, and the heights of its rows. */
  place?: { offset: number; sizes: VirtualItem[] };
  private pending?: Promise<boolean>;
  private readonly returning = new Set<LinkRecord>();
  private readonly listeners = new Set<() => void>();
  private readonly loadPage = tellOnce((next: LinkRecord) =>
    linkStore.performActionPromise<FeedAnswer>({ links: { next } }, 'next'),
  );

  constructor(answer: FeedAnswer) {
    this.replace(answer);
  }

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** The rows; another list whenever one of them has changed. */
  readonly getRows = (): readonly FeedRow[] => this.rows;

  isLoaded = (index: number): boolean => this.rows[index]?.entry !== undefined;

  /** Puts the posts of the entries into the shared store, from which every view of a post reads. */
  cachePosts = (entries: readonly FeedEntry[]): void => {
    AppStore.dispatch(postUpdateBulk(getPosts(entries)));
  };

  /** Begins anew with a first page. */
  replace({ data = [], total = 0, links }: FeedAnswer): void {
    this.links = links;
    this.total = total;
    this.pending = undefined;
    this.add([], data);
  }

  /** Takes over a new first page. Readers who are further down keep the rows after it, if there are only more than before. */
  refresh(answer: FeedAnswer): void {
    const { data = [], total = 0 } = answer;
    const added = total - this.total;
    const lastBefore = this.rows[data.length - 1 - added];
    const goesOn = added >= 0 && lastBefore && lastBefore.id === data.at(-1)?.id;
    if (!goesOn || (this.shown?.last ?? 0) < data.length) {
      this.replace(answer);
      return;
    }
    const following = this.rows.slice(data.length - added);
    this.total = total;
    this.add([], data, undefined, following);
  }

  /** Loads the next page and tells whether there are more; rejects with the same when that fails. */
  loadMore = (): Promise<boolean> => {
    if (this.pending) return this.pending;
    const pending = this.loadNext().finally(() => {
      if (this.pending === pending) this.pending = undefined;
    });
    this.pending = pending;
    return pending;
  };

  /** Whether the reader sees the newest entry. */
  get isReadFromTop(): boolean {
    return !this.shown?.first;
  }

  /** Tells which rows are in sight, so that entries come and go with the reader. */
  show(first: number, last: number): void {
    this.shown = { first, last };
    const missing = this.rows.slice(Math.max(0, first - NEAR), last + NEAR).filter(({ entry }) => !entry);
    for (const source of new Set(missing.map((row) => row.source))) if (source) void this.bringBack(source);
  }

  private async loadNext(): Promise<boolean> {
    const { links } = this;
    const hasMore = () => linkStore.hasAction({ links: this.links }, 'next');
    const source = links?.next;
    if (!source) return false;
    const answer = await this.loadPage(source).catch(() => Promise.reject(hasMore()));
    // The feed has begun anew meanwhile.
    if (links !== this.links) return hasMore();
    this.links = answer.links;
    const known = new Set(this.rows.map(({ id }) => id));
    // New posts push older ones onto the next page.
    const added = (answer.data ?? []).filter(({ id }) => !known.has(id));
    if (added.length === 0) return this.loadNext();
    // Whoever hears of the new rows may ask for the next page at once.
    this.pending = undefined;
    this.add(this.rows, added, source);
    return hasMore();
  }

  /** Puts entries between the rows before and after them. */
  private add(
    before: readonly FeedRow[],
    entries: readonly FeedEntry[],
    source?: LinkRecord,
    after: readonly FeedRow[] = [],
  ): void {
    this.cachePosts(entries);
    this.change([...before, ...entries.map((entry) => ({ id: entry.id, entry, source })), ...after]);
  }

  /** Loads the entries of a page again; those that have moved to another page come one by one. */
  private async bringBack(source: LinkRecord): Promise<void> {
    if (this.returning.has(source)) return;
    this.returning.add(source);
    try {
      const { data = [] } = await this.loadPage(source);
      const isMissing = (row: FeedRow) => row.source === source && !row.entry;
      const moved = this.rows.filter((row) => isMissing(row) && !data.some(({ id }) => id === row.id));
      const entries = [...data, ...(await Promise.all(moved.map(({ id }) => loadPost(id)))).flat()];
      this.cachePosts(entries);
      const complete = (row: FeedRow) => {
        const entry = entries.find(({ id }) => id === row.id);
        return entry ? { ...row, entry } : [];
      };
      this.change(this.rows.flatMap((row) => (isMissing(row) ? complete(row) : row)));
    } catch {
      // It has been told, and the reader's next movement tries again.
    } finally {
      this.returning.delete(source);
    }
  }

  /** Takes over the changed rows, without the entries that are far away by now. */
  private change(rows: readonly FeedRow[]): void {
    const { first = 0, last = rows.length } = this.shown ?? {};
    this.rows = rows.map((row, index) => {
      const isNear = index >= first - KEPT && index <= last + KEPT;
      if (isNear || !row.source || !row.entry || !isPost(row.entry)) return row;
      AppStore.dispatch(postRemove(row.entry));
      return { id: row.id, source: row.source };
    });
    for (const listener of this.listeners) listener();
  }
}
