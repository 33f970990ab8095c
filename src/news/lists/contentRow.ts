import { element } from '../../core/dom/element';
import type { Installation } from '../../core/records/installation';
import type { Post } from '../../core/records/post';
import type { Bookmark } from '../../core/records/reaction';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { getPostType, toPostKind } from '../post/getPostLink';

export type ContentListType = 'posts' | 'installations' | 'users';
export type ContentEntry = Post | Installation | User;

/** What is listed: the entry itself, or what a bookmark stands for, which may have been deleted. */
export function getTarget(entry: ContentEntry | Bookmark): ContentEntry | undefined {
  return 'targetID' in entry ? entry.target : entry;
}

const paths = {
  posts: (post: Post) => {
    const type = getPostType(post);
    // Where the channel doesn't say what it holds, the post's page finds out.
    const isUnknown = type === 'articles' && !post.channel?.contentType;
    return `/content/news/${toPostKind(isUnknown ? null : type)}/`;
  },
  installations: ({ pluginID = 'plugin' }: Installation) => `/content/${encodeURIComponent(pluginID)}/`,
  users: () => '/profile/',
} as { [Type in ContentListType]: (entry: ContentEntry) => string };

/** Where an entry is shown in full. */
export function getEntryPath(entry: ContentEntry, type: ContentListType): string {
  return paths[type](entry) + encodeURIComponent(entry.id);
}

/** A row without content. Fingers may press it anywhere, a mouse the link in it. */
export function createRow(entry: ContentEntry, type: ContentListType): HTMLElement {
  const path = getEntryPath(entry, type);
  const classes = `item item-type-${type}`;
  return vel.touch
    ? element('a', `${classes} clickable internal-link`, [], { href: path, 'data-href': path })
    : element('div', classes, [], { 'data-href': path });
}
