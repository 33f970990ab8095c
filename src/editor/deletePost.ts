import { deleteArticle } from '../core/api/posts';
import type { ApiError } from '../core/errors/ApiError';
import { waitForAnswer } from '../core/requests/lostAnswer';

/** Deletes a post. One that isn't there any more has been deleted, perhaps by an earlier try. */
export async function deletePost(id: string): Promise<void> {
  await waitForAnswer(deleteArticle(id)).catch((error: ApiError) => {
    if (error.type !== 'NotFoundException') throw error;
  });
}
