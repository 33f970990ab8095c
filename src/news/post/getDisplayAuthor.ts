import { localFilePath } from '../../core/environment/localFilePath';
import type { Post } from '../../core/records/post';
import type { User } from '../../core/records/user';
import { i18n } from '../../core/texts/i18n';
import { name } from '../../toolkit/names/names';

/** Who a post is attributed to: its author, where it comes from, or the app itself. */
export function getDisplayAuthor({
  author,
  authorID,
  source,
}: Pick<Post, 'author' | 'authorID' | 'source'>): string {
  if (author) return name(author);
  if (authorID) return i18n.get('user.deleted');
  if (!source) return i18n.get('app.title');
  if (source.type === 'demo') return i18n.get('user.demo');
  return source.name || i18n.get('rendering.source.external');
}

/** The face of demonstration content, which no user has written. */
export const demoAuthor: User = {
  id: 'demo',
  avatar: { thumb: { url: localFilePath('img/shared/demo-avatar.svg') } },
};
