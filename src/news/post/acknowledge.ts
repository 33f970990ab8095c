import { api } from '../../core/api/api';
import { postUpdateAcknowledgement } from '../../core/store/postSlice';
import type { PostModel } from './PostModel';
import { change, getAnswer } from './postActions';

/** Confirms that the reader has read a post. */
export async function acknowledge({ id }: PostModel): Promise<void> {
  const answer = await getAnswer(id, api.acknowledgePost(id));
  // An empty error gives the general text.
  if (!answer?.isAcknowledged) throw {};
  change(id, postUpdateAcknowledgement(id, answer));
}
