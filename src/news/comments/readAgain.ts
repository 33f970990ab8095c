import type { Comment } from '../../core/records/comment';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { waitForAnswer } from '../../core/requests/lostAnswer';

/** What the server has of a comment after a change without an answer; nothing while nobody can tell. */
export const readAgain = (id: string): Promise<Comment | undefined> =>
  waitForAnswer(postsApi.getComment(id, { disableDefaultErrorHandling: true })).catch(() => undefined);
