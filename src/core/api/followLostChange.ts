import { isAnswerLost, waitForAnswer } from '../requests/lostAnswer';
import { discover } from './session';

/**
 * After a change of the user's settings or groups has failed: where the answer was lost, the session tells whether the
 * change is stored all the same.
 */
export async function followLostChange(error: unknown): Promise<void> {
  if (!isAnswerLost(error)) return;
  // While the connection is away, what was known before is all there is to show.
  await waitForAnswer(discover()).catch(() => {});
}
