import { isAnswerLost, waitForAnswer } from '../requests/lostAnswer';
import { discover } from './session';

/**
 * After a change of the user's settings or groups has failed: where the answer was lost, the change may be stored all the
 * same. The session tells, or what else `read` asks for.
 */
export async function followLostChange(
  error: unknown,
  read: () => PromiseLike<unknown> = discover,
): Promise<void> {
  if (!isAnswerLost(error)) return;
  // While the connection is away, what was known before is all there is to show.
  await waitForAnswer(read()).catch(() => {});
}
