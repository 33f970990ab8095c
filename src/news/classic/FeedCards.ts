import { enhanceAttachments } from '../../content/richText/attachments';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import type { Channel, Post } from '../../core/records/post';
import { type Card, describeCard } from './card/Card';
import { createCard } from './card/createCard';
import type { FeedRendererOptions } from './FeedRendererOptions';

interface ShownPost {
  data: Post;
  el: HTMLElement;
  /** Its place in its list, and in the whole feed. */
  pIdx: number;
  gIdx: number;
}

/** The cards that a feed shows, by the ids of their posts and in their order. Each post has one. */
export class FeedCards extends Map<string, ShownPost> {
  constructor(private readonly options: FeedRendererOptions) {
    super();
  }

  /**
   * Draws one card after the other into the list. The place is that of the first one in the whole feed, `askedAt` the time
   * at which the server was asked for the posts.
   */
  *draw(
    posts: Post[],
    place: number,
    list: HTMLElement,
    askedAt?: number,
    channel?: Channel,
  ): Generator<void> {
    for (const [pIdx, given] of posts.entries()) {
      const data = this.takePost(given, askedAt, channel);
      if (!data || this.has(data.id)) continue;
      const gIdx = place + pIdx;
      const el = createCard(data, gIdx, this.options);
      this.set(data.id, { data, el, pIdx, gIdx });
      this.findPlace(data, pIdx, list, pIdx < posts.length - 1).append(el);
      void enhanceAttachments([...el.querySelectorAll<HTMLAnchorElement>('.media a.attachment')]);
      yield;
      if (this.options.type === 'postView') return;
    }
  }

  /** Draws the card of a post anew, as the post is by now; false if the post is gone, and its card with it. */
  refresh(id: string): boolean {
    const entry = this.get(id);
    const post = cacheMgr.getPost(id);
    if (!entry || !post) return this.remove(id);
    entry.data = post.channel ? post : { ...post, channel: entry.data.channel };
    const card = createCard(entry.data, entry.gIdx, this.options);
    unmountNode(entry.el);
    entry.el.replaceWith(card);
    entry.el = card;
    return true;
  }

  /** Takes the card of a post away, and what it leaves empty. */
  remove(id: string): false {
    const card = this.get(id)?.el;
    const lists = ['.picture-container', '.feed-channel'].map((list) => card?.closest(list));
    unmountNode(card);
    card?.remove();
    for (const list of lists) if (!list?.querySelector('.feed-post')) list?.remove();
    this.delete(id);
    return false;
  }

  /** Writes a part of a post's card anew, or the given element. */
  rewrite(post: Post, write: (card: Card, part: HTMLElement) => void, part: string | HTMLElement): void {
    const element = typeof part === 'string' ? this.get(post.id)?.el.querySelector<HTMLElement>(part) : part;
    if (element) write(describeCard(post, 0, this.options), element);
  }

  /** The post with its channel; nothing if it can't be shown. */
  private takePost(given: Post, askedAt?: number, source?: Channel): Post | null {
    const takesChannel = source && (this.options.forceParentChannel || !given.channel);
    const post = takesChannel ? { ...given, channel: { ...source, articles: undefined } } : given;
    if (!post.id || !post.channel) return null;
    return this.options.preventPostCaching ? post : cacheMgr.savePost(post, askedAt);
  }

  /** Where a card stands in its list: small pictures stand in pairs. */
  private findPlace({ channel }: Post, pIdx: number, list: HTMLElement, isFollowed: boolean): HTMLElement {
    const { allowSmallPicturePosts, useFirstPostEnlarging } = this.options;
    const isAlone = useFirstPostEnlarging && pIdx === 0;
    if (!allowSmallPicturePosts || channel?.contentType !== 'pictures' || isAlone) return list;
    const last = list.lastElementChild;
    if (last?.matches('.picture-container') && last.childElementCount < 2) return last as HTMLElement;
    return domUtil.createEl('div', `picture-container posts-${isFollowed ? 2 : 1}`, null, null, list);
  }
}
