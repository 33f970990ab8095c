/*
 * Draws the note that tells what a comment answers. A post is shown as a link with its title. An
 * answered comment is shown by its author, followed by the link to its own parent if the record
 * carries one. Both ways share the same link.
 */
import { decodeHTML } from '../../core/dom/htmlText';
import type { Comment } from '../../core/records/comment';
import type { Post } from '../../core/records/post';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { Icon } from '../../toolkit/icons/Icon';
import { limitText } from '../../toolkit/text/limitText';
import { stripTags } from '../../toolkit/text/plainText';
import { getDisplayAuthor } from '../post/getDisplayAuthor';
import { toPostKind } from '../post/getPostLink';
import { CommentAuthorLink } from './CommentAuthor';

/** What a comment answers: a post, or somebody's comment on one. */
export function ParentNote({ comment }: { comment: Comment }) {
  const translate = useTranslate();
  const { parent, parentType, author } = comment;
  if (!parent) return null;
  if (parentType !== 'comment') {
    return (
      <span className="parent-post">
        <PostTitleLink post={parent as Post} />
      </span>
    );
  }
  const answered = parent as Comment;
  // The author's name isn't linked when both comments have the same author, as when people answer
  // themselves. Two missing IDs count as the same, too.
  return (
    <span className="parent-post">
      <Icon name="discussion" /> {translate('rendering.comments.reply-note')}{' '}
      <CommentAuthorLink author={answered.author} isLinked={answered.author?.id !== author?.id}>
        {getDisplayAuthor(answered)}
      </CommentAuthorLink>
      {answered.parent && (
        <>
          : <PostTitleLink post={answered.parent as Post} />
        </>
      )}
    </span>
  );
}

/** What a post is called or, when it has no title, how it begins. */
function getTitle(post: Post): string {
  // Takes the first of the three that still has text without tags and outer blanks, so a title of
  // "" or a teaser of "<p> </p>" is passed over. Entities are decoded after the tags are gone: the
  // other way round, an escaped "&lt;b&gt;" would become a tag and vanish.
  const { title, teaser, content } = i18n.getContent(post.contents) ?? {};
  const texts = [title, teaser, content].map((text) => stripTags(text, { cleanWhitespace: true }).trim());
  return decodeHTML(texts.find(Boolean) ?? '') || i18n.get('post.title');
}

function PostTitleLink({ post }: { post: Post }) {
  const kind = toPostKind(post.channel?.contentType);
  return (
    <a
      className="internal-link"
      href={`/content/news/${kind}/${encodeURIComponent(post.id)}`}
      target="_blank"
      rel="noopener"
    >
      <Icon name="article" /> {limitText(getTitle(post), 60)}
    </a>
  );
}
