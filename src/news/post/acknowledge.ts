import { api } from '../../core/api/api';
import { postUpdateAcknowledgement } from '../../core/store/postSlice';
import type { PostModel } from './PostModel';
import { changePost, getAnswer } from './postActions';

/** Confirms that the reader has read a post. The start does without it, so it isn't among `postActions`. */
export async function acknowledge({ id }: PostModel): Promise<void> {
  const answer = await getAnswer(id, api.acknowledgePost(id));
  // An empty error gives the general text.
  if (!answer?.isAcknowledged) throw {};
  changePost(id, postUpdateAcknowledgement(id, answer));
}
