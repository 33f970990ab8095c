import { cacheMgr } from '../../../core/cache/cacheMgr';
import { element } from '../../../core/dom/element';
import type { Post } from '../../../core/records/post';
import { i18n } from '../../../core/texts/i18n';
import { PostEntity } from '../../post/PostEntity';
import { internalLink } from '../card/cardLinks';
import { collectionLink } from '../collection/collectionLink';
import { getCollectionPosts } from '../collection/getCollectionPosts';

const withoutEnding = (id?: string) => id?.replace(/-public$/i, '');

/** Whether both are one post, which may also stand in another channel or have come twice from elsewhere. */
function isSame(post: Post, shown: Post): boolean {
  const externalID = withoutEnding(shown.externalID);
  const isCopy = Boolean(externalID) && withoutEnding(post.externalID) === externalID;
  return [shown.id, shown.original?.id].includes(post.id) || isCopy;
}

/** Names a post of the collection; all but the shown one open. */
function createEntry(post: Post, shown: Post, classes = ''): HTMLElement {
  const { title = '', link } = new PostEntity(post);
  const name = `post-collection-link ${classes}`.trim();
  return isSame(post, shown)
    ? element('span', `${name} current bold`, [title], { 'aria-current': 'true' })
    : internalLink(link, `post-link ${name}`, [title]);
}

/** Leads from a post to its collection: to the whole, to the post that follows, and to all others. */
export function createCollectionSection(collection: Post, shown: Post): HTMLElement {
  if (!cacheMgr.getPost(collection.id)) cacheMgr.savePost(collection);
  const markup = i18n.getContent(collection.contents)?.content;
  const { posts } = getCollectionPosts(collection, markup);
  const place = posts.findIndex((post) => isSame(post, shown));
  const next = place < 0 ? undefined : posts[place + 1];
  const previous = next ? undefined : posts[place - 1];
  const neighbour = next ?? previous;
  const kind = next ? 'next' : 'previous';
  const box = (classes: string, title: string, entries: HTMLElement[]) =>
    element('div', `post-collection-list ${classes}`, [element('h3', 'bold', [title]), ...entries]);
  return element('div', 'post-collection short', [
    collectionLink(collection, 'post-link post-collection-title'),
    neighbour &&
      box(`next-post ${next ? '' : 'previous'}`.trim(), i18n.get(`post.collection.${kind}Post`), [
        createEntry(neighbour, shown, `${kind}-post`),
      ]),
    box(
      'all-posts',
      i18n.get('post.collection.allPosts'),
      posts.map((post) => createEntry(post, shown)),
    ),
  ]);
}
