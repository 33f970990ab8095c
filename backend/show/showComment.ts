import type { Comment } from '../../src/core/records/comment';
import { english } from '../data/translations';
import type { Person, StoredComment, World } from '../data/World';
import { showLikes, showPost } from './showPost';
import { mayEdit, showUser } from './showUser';

const repliesShown = 3;

/** A comment with its latest replies; its text may be translated for readers who don't read German. */
export function showComment(
  world: World,
  reader: Person,
  comment: StoredComment,
  isTranslated = false,
): Comment {
  const author = world.people.get(comment.authorID);
  const replies = comment.parentID ? [] : commentsOn(world, reader, comment.id);
  const own = comment.authorID === reader.id;
  const path = `/api/comments/${comment.id}`;
  const translation = reader.config.locale?.startsWith('de') ? undefined : english[comment.text];
  return {
    id: comment.id,
    entityType: 'comment',
    text: (isTranslated && translation) || comment.text,
    ...(author ? { author: showUser(author) } : { authorID: comment.authorID }),
    image: comment.image,
    created: comment.created,
    published: comment.hidden ? null : comment.created,
    rootID: comment.postID,
    parentID: comment.parentID ?? comment.postID,
    parentType: comment.parentID ? 'comment' : 'post',
    likes: showLikes(comment.likedBy, reader),
    comments: {
      total: replies.length,
      data: replies.slice(0, repliesShown).map((reply) => showComment(world, reader, reply)),
      rights: comment.parentID ? [] : ['CREATE'],
    },
    rights: own ? ['MODIFY'] : [],
    links: {
      ...(translation &&
        (isTranslated ? { retranslate: { href: path } } : { translate: { href: `${path}/translation` } })),
      ...((own || mayEdit(reader)) && { delete: { href: path, method: 'DELETE' } }),
      ...(mayEdit(reader) &&
        (comment.hidden
          ? { publish: { href: `${path}/publication`, method: 'POST' } }
          : { unpublish: { href: `${path}/publication`, method: 'DELETE' } })),
    },
  };
}

/** The same with the post or comment that it answers, as a list of somebody's comments shows it. */
export function showCommentWithParent(world: World, reader: Person, comment: StoredComment): Comment {
  const answered = comment.parentID ? world.comments.get(comment.parentID) : undefined;
  const post = world.posts.get(comment.postID);
  const shown = showComment(world, reader, comment);
  if (answered) return { ...shown, parent: showCommentWithParent(world, reader, answered) };
  return post ? { ...shown, parent: showPost(world, reader, post) } : shown;
}

/** The comments on a post or the replies to a comment, newest first; hidden ones only for those who may show them again. */
export function commentsOn(world: World, reader: Person, parentID: string): StoredComment[] {
  return [...world.comments.values()]
    .filter(
      (comment) => (comment.parentID ?? comment.postID) === parentID && (!comment.hidden || mayEdit(reader)),
    )
    .reverse();
}
