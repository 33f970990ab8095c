import { cacheMgr } from '../../../core/cache/cacheMgr';
import type { Post } from '../../../core/records/post';
import { i18n } from '../../../core/texts/i18n';
import { internalLink } from '../card/cardLinks';
import { appliesToConditions } from './conditions';

/** The collection that a post belongs to, if the reader is to know of it. */
export function findCollection(post: Post): Post | null {
  const { parent, parentID } = post.source?.collection ?? {};
  if (!appliesToConditions(post)) return null;
  return parent ?? cacheMgr.getPost(parentID?.replace(/-public$/i, ''));
}

/** Names a collection and leads to it. */
export function collectionLink(collection: Post, classes: string): HTMLAnchorElement {
  const { kicker, feedTitle, title } = i18n.getContent(collection.contents) ?? {};
  const name = feedTitle || title;
  const text = name && [i18n.get('post.title.collection.separator'), kicker && `${kicker}: `, name];
  const address = `/content/news/collection/${encodeURIComponent(collection.id)}`;
  return internalLink(address, classes, [i18n.get('post.title.collection'), ...(text || [])]);
}
