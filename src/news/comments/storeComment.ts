import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import type { ApiError } from '../../core/errors/ApiError';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import { postsApi } from '../../core/requests/clients/PostsApi';
import {
  findLost,
  foldBlanks,
  getEarliestTime,
  isAnswerLost,
  waitForAnswer,
} from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';
import { keepOverRestart } from '../../core/session/keepOverRestart';
import { getImageVariants } from './CommentImage';
import { readCommentText } from './commentText';
import type { WrittenComment } from './unsentComments';

const calls = {
  post: { create: api.createComment, getNewest: api.getArticleComments },
  comment: { create: api.createCommentReply, getNewest: api.getCommentReplies },
};

const PAGE_SIZE = 20;

interface UnansweredComment {
  content: string;
  /** When it was last sent. */
  sent: number;
  /** Comments that are older than that are others. */
  since: string;
}

/** Comments whose answer hasn't come, by the post or comment that they answer. */
const unanswered = new Map<string, UnansweredComment>();
const restore = keepOverRestart('unansweredComments', () => [...unanswered]);

const getAddress = (image?: MediaImage | null) => getImageVariants(image)?.preview.url ?? '';
/** What makes a comment the same: its words and its picture. */
const readContent = ({ text, image }: WrittenComment | Comment) =>
  foldBlanks(`${readCommentText(text).text} ${getAddress(image)}`);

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
  for (const [place, comment] of restore()) unanswered.set(place, comment);
  const { create, getNewest } = calls[parentType];
  const { text, image } = written;
  const content = readContent(written);
  const last = unanswered.get(parentID);
  // Who has changed the words means another comment.
  const earlierTry = last?.content === content ? last : undefined;
  if (earlierTry) {
    const isIt = (comment: Comment) =>
      comment.created > earlierTry.since &&
      (comment.author?.id ?? comment.authorID) === authMgr.getUserId() &&
      readContent(comment) === content;
    const stored = await findLost(earlierTry.sent, async () => {
      for (let offset = 0; ; offset += PAGE_SIZE) {
        const { data } = await getAnswer(getNewest(parentID, { limit: PAGE_SIZE, offset }));
        const found = data.find(isIt);
        const isEnd = data.length < PAGE_SIZE || data[PAGE_SIZE - 1].created <= earlierTry.since;
        if (found || isEnd) return found;
      }
    });
    unanswered.delete(parentID);
    if (stored) return stored;
  }
  const since = earlierTry?.since ?? getEarliestTime(known);
  unanswered.set(parentID, { content, sent: Date.now(), since });
  try {
    const comment = await getAnswer(create(parentID, image ? { text, image } : { text }));
    unanswered.delete(parentID);
    return comment;
  } catch (error) {
    if ((error as ApiError).type !== 'maybe-stored') unanswered.delete(parentID);
    throw error;
  }
}

/** When comments were last changed without an answer, by their id. */
const unansweredChanges = new Map<string, number>();

/** Stores what was made of a comment. */
export async function storeChange(id: string, written: WrittenComment): Promise<Comment> {
  const sent = Date.now();
  try {
    const comment = await getAnswer(api.updateComment(id, written));
    unansweredChanges.delete(id);
    return comment;
  } catch (error) {
    if ((error as ApiError).type === 'maybe-stored') unansweredChanges.set(id, sent);
    throw error;
  }
}

/** Call it when a change is given up: shows the writer what everybody else reads if a lost try was stored. */
export async function showLostChange(shown: Comment, show: (stored: Comment) => void): Promise<void> {
  const sent = unansweredChanges.get(shown.id);
  if (sent === undefined) return;
  unansweredChanges.delete(shown.id);
  const stored = await findLost(sent, async () => {
    const call = postsApi.getComment(shown.id, { disableDefaultErrorHandling: true });
    const comment = await waitForAnswer(call).catch((error) => {
      // The connection may come back within the minute.
      if (!isAnswerLost(error) && !error.isUnsent) throw error;
    });
    return comment && readContent(comment) !== readContent(shown) ? comment : undefined;
  });
  if (stored) show(stored);
}
