import type { VirtualItem } from '@tanstack/react-virtual';
import { saveChannel } from '../../core/cache/channels';
import { linkStore } from '../../core/links/LinkStore';
import type { Links } from '../../core/records/link';
import type { Post } from '../../core/records/post';
import { askTimes } from '../../core/requests/send';
import { AppStore } from '../../core/store/AppStore';
import { postUpdateBulk, selectPost } from '../../core/store/postSlice';
import { tellOnce } from '../../toolkit/ui/tellOnce';
import { type FeedAnswer, type FeedEntry, getPosts, isNewsChannel } from './FeedEntry';

/** Records that the store has had. One that comes again must not undo what has happened to its post since. */
const knownRecords = new WeakSet<Post>();

/** The entries of a feed, loaded page by page. All of them stay until the feed is loaded anew. */
export class Feed {
  private entries: readonly FeedEntry[] = [];
  private links?: Links;
  /** The server's count of all entries; without one, the feed goes on until no page follows. */
  total = 0;
  /** Which entries are in sight; unknown where the whole list stays in the page. */
  private shown?: { first: number; last: number };
  /** Where the reader left the list, and the heights of its rows. */
  place?: { offset: number; sizes: VirtualItem[] };
  /** Draws the rows anew and, if asked, measures them again. Only lists that leave out rows set it. */
  redraw?: (withNewHeights: boolean) => void;
  private pending?: Promise<boolean>;
  private readonly listeners = new Set<() => void>();
  private readonly loadPage = tellOnce(() =>
    linkStore.performActionPromise<FeedAnswer>({ links: this.links }, 'next'),
  );

  constructor(answer: FeedAnswer) {
    this.replace(answer);
  }

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** All loaded entries; another list whenever there are others. */
  readonly getEntries = (): readonly FeedEntry[] => this.entries;

  isLoaded = (index: number): boolean => index < this.entries.length;

  /** Puts the posts of the entries where every view of a post looks for them, and their channels beside them. */
  cachePosts = (entries: readonly FeedEntry[], askedAt?: number): void => {
    for (const entry of entries) if (isNewsChannel(entry)) saveChannel(entry.id, entry);
    const state = AppStore.getState();
    const isNew = (post: Post) => !knownRecords.has(post) || !selectPost(state, post.id);
    const posts = getPosts(entries).filter(isNew);
    for (const post of posts) knownRecords.add(post);
    AppStore.dispatch(postUpdateBulk(posts, askedAt));
  };

  /** Begins anew with a first page. */
  replace(answer: FeedAnswer): void {
    const { data = [], total = Number.POSITIVE_INFINITY, links } = answer;
    this.links = links;
    this.total = total;
    this.pending = undefined;
    this.cachePosts(data, askTimes.get(answer));
    this.change(data);
  }

  /** Takes over a new first page. Readers further down keep what they have loaded, if all that is new stands at the top. */
  refresh(answer: FeedAnswer): void {
    const { data = [], total = this.total } = answer;
    // Both are endless where the server doesn't count, and their difference is no number.
    const added = total - this.total || 0;
    const lastBefore = this.entries[data.length - 1 - added];
    const goesOn = added >= 0 && lastBefore && lastBefore.id === data.at(-1)?.id;
    if (!goesOn || (this.shown?.last ?? 0) < data.length) {
      this.replace(answer);
      return;
    }
    this.total = total;
    this.cachePosts(data, askTimes.get(answer));
    this.change([...data, ...this.entries.slice(data.length - added)]);
  }

  /** Draws the rows anew, also with new heights, for owners that know of a change which the list can't see. */
  reset = (withNewHeights = false): void => this.redraw?.(withNewHeights);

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

  /** Tells which entries are in sight. */
  show(first: number, last: number): void {
    this.shown = { first, last };
  }

  private async loadNext(): Promise<boolean> {
    const { links } = this;
    const hasMore = () => linkStore.hasAction({ links: this.links }, 'next');
    if (!hasMore()) return false;
    const answer = await this.loadPage().catch(() => Promise.reject(hasMore()));
    const { data = [], links: following } = answer;
    // The feed has begun anew meanwhile.
    if (links !== this.links) return hasMore();
    // An empty page is the last one, even if it links to another.
    this.links = data.length > 0 ? following : undefined;
    const known = new Set(this.entries.map(({ id }) => id));
    // New posts push older ones onto the next page.
    const added = data.filter(({ id }) => !known.has(id));
    if (added.length === 0) return this.loadNext();
    // Whoever hears of the new entries may ask for the next page at once.
    this.pending = undefined;
    this.cachePosts(added, askTimes.get(answer));
    this.change([...this.entries, ...added]);
    return hasMore();
  }

  private change(entries: readonly FeedEntry[]): void {
    this.entries = entries;
    for (const listener of this.listeners) listener();
  }
}
