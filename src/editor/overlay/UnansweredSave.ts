import type { PendingCall } from '../../core/api/PendingCall';
import { getArticle, getChannelArticles } from '../../core/api/posts';
import { isGone } from '../../core/errors/ApiError';
import type { Installation } from '../../core/records/installation';
import type { Post } from '../../core/records/post';
import { findLost, getLostTime, waitForAnswer } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';
import type { EditedContent } from './EditedContent';
import type { SentSave } from './UnsavedWork';

/** Enough for what appears in a channel while somebody writes. */
const NEWEST = 20;

/** Finds out whether the server has stored what it gave no answer to, so that nothing appears twice. */
export class UnansweredSave {
  /** What was sent without an answer, until it is known what has become of it. */
  sent?: SentSave;
  /** What is on its way. The client may start again before the answer comes. */
  sending?: SentSave;
  private readonly earlierIDs?: Promise<string[]>;

  constructor(private readonly content: EditedContent) {
    if (!content.isNew) return;
    this.earlierIDs = this.listNewest().then(
      (posts) => posts.map(({ id }) => id),
      () => [],
    );
  }

  /** Waits for the answer to a save. */
  async follow<Answer>(call: PendingCall<Answer>, sent: Omit<SentSave, 'time'>): Promise<Answer> {
    const attempt: SentSave = { ...sent, time: Date.now() };
    this.sending = attempt;
    const listing = this.earlierIDs?.then((ids) => {
      attempt.earlierIDs = ids;
    });
    try {
      return await waitForAnswer(call);
    } catch (error) {
      const time = getLostTime(error, attempt.time);
      if (time !== undefined) {
        await listing;
        this.sent = { ...attempt, time };
      }
      throw error;
    } finally {
      this.sending = undefined;
    }
  }

  /** The post or page if it holds what was sent. Fails while nobody can tell. */
  async find(): Promise<Post | Installation | undefined> {
    const { sent, content } = this;
    if (!sent) return undefined;
    const look = () => (content.isNew ? this.findPost(sent) : this.findChange(sent));
    const found = await findLost(sent.time, look).catch((error) => {
      // A server that can't answer now may have stored it all the same.
      if (!isGone(error)) throw { type: 'req-abort-server-down' };
    });
    // Somebody may have saved again during the search.
    if (this.sent === sent) this.sent = undefined;
    return found ?? undefined;
  }

  private async findChange({ contents, action }: SentSave): Promise<Post | Installation | undefined> {
    const { record } = await this.content.loadLatest();
    const isDone = action === 'publish' ? record?.published : action !== 'unpublish' || !record?.published;
    return isDone && holds(record?.contents, contents) ? record : undefined;
  }

  private async findPost({ contents, earlierIDs }: SentSave): Promise<Post | undefined> {
    const userID = authMgr.getUser()?.id;
    for (const { id, author, authorID = author?.id } of await this.listNewest()) {
      // Some channels don't tell who has written.
      if (earlierIDs?.includes(id) || (authorID && authorID !== userID)) continue;
      // Lists leave texts out.
      const post = await waitForAnswer(getArticle(id));
      if (holds(post.contents, contents)) return post;
    }
    return undefined;
  }

  private async listNewest(): Promise<Post[]> {
    const { _channelID = '' } = this.content;
    return (await waitForAnswer(getChannelArticles(_channelID, { limit: NEWEST }))).data;
  }
}

/** Whether all that was sent is stored. The server may know more, such as the sizes of pictures. */
export function holds(stored: unknown, sent: unknown): boolean {
  if (typeof sent === 'string' && typeof stored === 'string') return sent.trim() === stored.trim();
  if (typeof sent !== 'object' || !sent) return (stored || null) === (sent || null);
  return Object.entries(sent).every(([name, value]) =>
    holds((stored as typeof sent)?.[name as never], value),
  );
}
