import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import { postsApi } from '../../core/requests/clients/PostsApi';
import {
  findLost,
  foldBlanks,
  getEarliestTime,
  getLostTime,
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
  /** How long it may take to appear, as `findLost` wants to know it. */
  sent: number;
  /** Comments that are older than that are others. */
  since: string;
  /** Its writer has taken it out of the field. */
  isCleared?: boolean;
}

/** Comments whose answer hasn't come, by the post or comment that they answer. */
const unanswered = new Map<string, UnansweredComment>();
const restore = keepOverRestart('unansweredComments', () => [...unanswered]);

const getAddress = (image?: MediaImage | null) => getImageVariants(image)?.preview.url ?? '';
/** What makes a comment the same: its words and its picture. */
const readContent = ({ text, image }: WrittenComment | Comment) =>
  foldBlanks(`${readCommentText(text).text} ${getAddress(image)}`);

/** What its writer reads of a failure: without an answer, that the comment may be there. */
const explain = (error: unknown) => (isAnswerLost(error) ? { type: 'maybe-stored' } : error);

const getLast = (parentID: string) => {
  for (const [place, comment] of restore()) unanswered.set(place, comment);
  return unanswered.get(parentID);
};

/** Call it when a field for new comments is emptied: who then writes the same as before can mean another comment. */
export function noteEmptied(parentID: string): void {
  const last = getLast(parentID);
  if (last) last.isCleared = true;
}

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
  const { create, getNewest } = calls[parentType];
  const { text, image } = written;
  const content = readContent(written);
  const isIt = (comment: Comment, since: string) =>
    comment.created > since &&
    (comment.author?.id ?? comment.authorID) === authMgr.getUserId() &&
    readContent(comment) === content;
  const find = async (since: string) => {
    for (let offset = 0; ; offset += PAGE_SIZE) {
      const { data } = await waitForAnswer(getNewest(parentID, { limit: PAGE_SIZE, offset }));
      const found = data.find((comment) => isIt(comment, since));
      const isEnd = data.length < PAGE_SIZE || data[PAGE_SIZE - 1].created <= since;
      if (found || isEnd) return found;
    }
  };

  const last = getLast(parentID);
  // Who has changed the words means another comment, and so does who writes the same again below the first one.
  const isAnother =
    last?.content !== content || (last.isCleared && known.some((comment) => isIt(comment, last.since)));
  const earlierTry = isAnother ? undefined : last;
  if (earlierTry) {
    const stored = await findLost(earlierTry.sent, () => find(earlierTry.since)).catch((error) => {
      throw explain(error);
    });
    unanswered.delete(parentID);
    if (stored) return stored;
  }
  const attempt = { content, sent: Date.now(), since: earlierTry?.since ?? getEarliestTime(known) };
  unanswered.set(parentID, attempt);
  try {
    const answer = await waitForAnswer(create(parentID, image ? { text, image } : { text }));
    // It can be stored without being given back.
    const comment = answer?.id ? answer : await find(attempt.since).catch(() => undefined);
    if (!comment) throw { type: 'req-abort-server-down' } satisfies ApiError;
    unanswered.delete(parentID);
    return comment;
  } catch (error) {
    const sent = getLostTime(error, attempt.sent);
    if (sent === undefined) unanswered.delete(parentID);
    else unanswered.set(parentID, { ...attempt, sent });
    throw explain(error);
  }
}

/** When comments were last changed without an answer, by their id. */
const unansweredChanges = new Map<string, number>();

/** Stores what was made of a comment. */
export async function storeChange(id: string, written: WrittenComment): Promise<Comment> {
  const sent = Date.now();
  try {
    const comment = await waitForAnswer(api.updateComment(id, written));
    unansweredChanges.delete(id);
    return comment;
  } catch (error) {
    const lostTime = getLostTime(error, sent);
    if (lostTime !== undefined) unansweredChanges.set(id, lostTime);
    throw explain(error);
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
