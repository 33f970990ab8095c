import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import type { ApiError } from '../../core/errors/ApiError';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import { foldBlanks, isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';
import { keepOverRestart } from '../../core/session/keepOverRestart';
import { getImageVariants } from './CommentImage';
import { readCommentText } from './commentText';
import type { WrittenComment } from './unsentComments';

const calls = {
  post: { create: api.createComment, getNewest: api.getArticleComments },
  comment: { create: api.createCommentReply, getNewest: api.getCommentReplies },
};

/**
 * Where a comment was sent whose answer hasn't come: by the post or comment that it answers, when the newest comment was
 * written that was known there before.
 */
const unanswered = new Map<string, string>();
const restore = keepOverRestart('unansweredComments', () => [...unanswered]);

const readText = ({ text }: WrittenComment | Comment) => foldBlanks(readCommentText(text).text);
const getAddress = (image?: MediaImage | null) => getImageVariants(image)?.preview.url;

/** Waits for an answer. Without one, the writer has to know that the comment may be there. */
const getAnswer = <Answer>(call: PendingCall<Answer>): Promise<Answer> =>
  waitForAnswer(call).catch((error) => {
    throw isAnswerLost(error) ? { type: 'maybe-stored' } : error;
  });

/**
 * Stores a new comment, but not a second time: where an answer was lost, the comment may be there already. `known` are
 * the comments that the writer can see in that place.
 */
export async function storeComment(
  parentType: keyof typeof calls,
  parentID: string,
  written: WrittenComment,
  known: readonly Comment[],
): Promise<Comment> {
  for (const [place, since] of restore()) unanswered.set(place, since);
  const { create, getNewest } = calls[parentType];
  const { text, image } = written;
  const since = unanswered.get(parentID);
  if (since !== undefined) {
    const { data } = await getAnswer(getNewest(parentID, { limit: 20 }));
    const stored = data.find(
      (comment) =>
        comment.created > since &&
        (comment.author?.id ?? comment.authorID) === authMgr.getUserId() &&
        readText(comment) === readText(written) &&
        getAddress(comment.image) === getAddress(image),
    );
    unanswered.delete(parentID);
    if (stored) return stored;
  }
  const newest =
    known
      .map(({ created }) => created)
      .sort()
      .at(-1) ?? '';
  unanswered.set(parentID, since ?? newest);
  try {
    const comment = await getAnswer(create(parentID, image ? { text, image } : { text }));
    unanswered.delete(parentID);
    return comment;
  } catch (error) {
    if ((error as ApiError).type !== 'maybe-stored') unanswered.delete(parentID);
    throw error;
  }
}
