import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import type { PagedList } from '../../core/records/paging';
import type { Channel, Post } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { askTimes } from '../../core/requests/send';
import { describeCard } from './card/Card';
import { writeBookmarkButton, writeCommentCount, writeLikeButton, writeLikeCount } from './card/cardActions';
import { getImageVariant } from './card/cardImage';
import { createArchiveLink, createChannelGroup } from './channelGroup';
import { FeedCards } from './FeedCards';
import type { FeedRendererOptions } from './FeedRendererOptions';
import { createBlankSlate, createErrorSlate } from './feedSlates';
import { PagedRenderer } from './PagedRenderer';
import './classicFeed.css';

/** One page of a feed: posts, or channels that carry their posts. */
export type FeedResult = Partial<PagedList<Post | Channel>>;

/** The counts of a post in full; its text may hold other posts with theirs. */
const counts = ':scope > .content > .interactions';
const actions = ':scope > .actions';

/** So many posts stay of a long feed that is left or hidden. */
const KEPT = 15;

/** Draws the posts of a feed page by page, or one post in full. */
export class FeedRenderer extends PagedRenderer {
  readonly posts: FeedCards;
  private readonly widget: HTMLElement;

  constructor(private readonly options: FeedRendererOptions) {
    super(options.useSynchronousRendering);
    const { parent, type = 'dashboard', autoInsertIntoDOM = true, firstFeedItem } = options;
    this.widget = domUtil.createEl('div', `feed-styling feed-type-${type}`);
    this.posts = new FeedCards(options);
    if (firstFeedItem) this.widget.append(firstFeedItem);
    if (autoInsertIntoDOM) parent?.append(this.widget);
    if (options.listenForPostsChanges) cacheMgr.on('postsChanged', this.refreshPosts);
  }

  getWidget(): HTMLElement {
    return this.widget;
  }

  hasMore(): boolean {
    return this.total === null ? !this.isEOF : this.total > this.offset;
  }

  /** Shows a page after what is there already. */
  render(result?: FeedResult | null): void {
    const { data = [], total = null, limit = 0 } = result ?? {};
    if (total === 0 || data.length === 0) {
      this.end();
      return;
    }
    this.removeBlankSlate();
    this.isEmpty = false;
    this.total = total;
    this.isEOF = data.length < limit;
    const { type = 'dashboard', postsWithChannel } = this.options;
    const askedAt = result ? askTimes.get(result) : undefined;
    if (type === 'dashboard' || postsWithChannel) this.renderChannels(data as Channel[], askedAt);
    else this.drawing.add(this.posts.draw(data as Post[], this.advance(data.length), this.widget, askedAt));
  }

  /** Says in place of the feed that it could not be loaded, and offers another try. */
  showError(onReload?: () => void): void {
    this.empty();
    this.showSlate(createErrorSlate(this.startOver(onReload)));
  }

  override empty(): void {
    super.empty();
    this.posts.clear();
    unmountNode(this.widget);
    const { firstFeedItem } = this.options;
    this.widget.replaceChildren(...(firstFeedItem ? [firstFeedItem] : []));
  }

  dispose(): void {
    this.empty();
    this.isDisposed = true;
    cacheMgr.off('postsChanged', this.refreshPosts);
    this.widget.remove();
  }

  /** Takes the end off a long row of posts, to which its reader may never come back. */
  trim(): void {
    if (this.options.type !== 'posts' || this.posts.size <= KEPT + 1) return;
    for (const id of [...this.posts.keys()].slice(KEPT)) this.posts.remove(id);
    this.offset = KEPT;
  }

  /** Draws a post anew, or all of them, as they are by now. Those that were deleted go. */
  readonly refreshPosts = (postID?: string): void => {
    const shown = [...this.posts.keys()].filter((id) => !postID || id === postID);
    for (const id of shown) {
      if (this.posts.refresh(id) || this.options.type !== 'posts') continue;
      // The server's list has become shorter, too.
      this.offset--;
      if (this.total) this.total--;
    }
  };

  updateLikeCount(post: Post, element: HTMLElement | string = `${counts} .likes`): void {
    this.posts.rewrite(post, writeLikeCount, element);
  }

  updateCommentCount(post: Post, element: HTMLElement | string = `${counts} .comments`): void {
    this.posts.rewrite(post, writeCommentCount, element);
  }

  updateLikeButton(post: Post, button: HTMLElement | string = `${actions} .action-like`): void {
    this.posts.rewrite(post, writeLikeButton, button);
  }

  updateBookmarkButton(post: Post, button: HTMLElement | string = `${actions} .action-bookmark`): void {
    this.posts.rewrite(post, writeBookmarkButton, button);
  }

  /** The address of the picture that a card shows, in its stored size. */
  getPostImageURL(post: Post, isLarge: boolean): string | undefined {
    return getImageVariant({ ...describeCard(post, 0, this.options), isLarge })?.url;
  }

  /** Dashboards count their channels, rows of posts count what the channels carry. */
  private renderChannels(channels: Channel[], askedAt?: number): void {
    const isDashboard = this.options.type !== 'posts';
    if (isDashboard) this.offset += channels.length;
    const places = channels.map(({ articles }) => {
      if (isDashboard) return 0;
      this.total = articles?.total ?? null;
      return this.advance(articles?.data?.length ?? 0);
    });
    this.drawing.add(this.drawChannels(channels, places, askedAt));
  }

  private *drawChannels(channels: Channel[], places: number[], askedAt?: number): Generator<void> {
    const { cancelOnEmptyChannel, useArchiveLink } = this.options;
    const groups = new Map<string, HTMLElement>();
    for (const [index, channel] of channels.entries()) {
      const posts = channel.articles?.data ?? [];
      if (posts.length === 0 && cancelOnEmptyChannel) return this.end();
      if (posts.length === 0) continue;
      const group = groups.get(channel.id) ?? createChannelGroup(channel, this.options);
      groups.set(channel.id, group);
      cacheMgr.saveChannel(channel.id, channel);
      this.widget.append(group);
      yield;
      yield* this.posts.draw(posts, places[index], group, askedAt, channel);
      // Each post is shown once, and all of these may stand in channels above.
      if (!group.querySelector('.feed-post')) group.remove();
      const archive = useArchiveLink && createArchiveLink(channel);
      if (!archive) continue;
      group.append(archive);
      group.classList.add('with-archive-link');
    }
    if (!this.hasMore()) this.end();
  }

  /** Counts so many entries as shown, and tells how many there were before. */
  private advance(count: number): number {
    const before = this.offset;
    this.offset += count;
    return before;
  }

  /** There is nothing more, whatever the server counts. */
  private end(): void {
    this.total = null;
    this.isEOF = true;
    if (this.posts.size === 0 && !this.blankSlate) this.showSlate(createBlankSlate());
  }

  private showSlate(slate: HTMLElement): void {
    this.blankSlate = slate;
    this.isEOF = true;
    this.widget.append(slate);
  }

  private removeBlankSlate(): void {
    unmountNode(this.blankSlate);
    this.blankSlate?.remove();
    this.blankSlate = undefined;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.rendering.FeedRenderer': typeof FeedRenderer;
  }
}
zarn.setModule('vel.ui.rendering.FeedRenderer', FeedRenderer);
