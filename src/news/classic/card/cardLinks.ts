import { element } from '../../../core/dom/element';
import { sanitizeURL } from '../../../core/dom/sanitize';
import { NewsChannel } from '../../../core/models/NewsChannel';
import type { Channel } from '../../../core/records/post';
import { vel } from '../../../core/root/vel';
import type { PostType } from '../../post/getPostLink';
import type { Card } from './Card';

type Parts = Parameters<typeof element>[2];

/** A link inside the client. */
export function internalLink(
  address: string | undefined,
  classes: string,
  parts?: Parts,
  tabindex?: number,
): HTMLAnchorElement {
  const touch = vel.touch ? ' clickable' : '';
  return element('a', `internal-link ${classes}${touch}`, parts, { href: sanitizeURL(address), tabindex });
}

/** Opens the post. */
export function postLink({ post }: Card, classes: string, parts?: Parts, tabindex = 0): HTMLAnchorElement {
  return internalLink(post.link + window.location.search, `post-link ${classes}`.trim(), parts, tabindex);
}

/** The part itself, within a link to the post where parts have one. */
export function withPostLink(card: Card, part: HTMLElement, classes = '', tabindex = 0): HTMLElement {
  return card.hasLinks ? postLink(card, classes, [part], tabindex) : part;
}

/** Names a channel and leads to its posts. */
export function channelLink(channel: Channel, type: PostType, classes: string): HTMLAnchorElement {
  const kind = type === 'collections' ? channel.contentType : type;
  return internalLink(NewsChannel.getChannelLink(channel.id, kind), classes, [
    new NewsChannel(channel).title,
  ]);
}

/** Leads to the profile of the post's author, if there is one. */
export function authorLink({ post }: Card, classes: string, parts: Parts, tabindex?: number): HTMLElement {
  const name = `author-link ${classes}`.trim();
  return post.author && post.authorLink
    ? internalLink(post.authorLink, name, parts, tabindex)
    : element('span', name, parts);
}
