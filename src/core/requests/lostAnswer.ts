import { abortCall } from '../api/PendingCall';
import type { ApiError, ClientErrorType } from '../errors/ApiError';
import { wait } from '../util/common';
import { HttpStatusError, RequestAbortedError } from './errors';

/** After this time an answer counts as lost. */
const ANSWER_LIMIT_MS = 20_000;
/** For so long, a slow server may still be at work on what it was sent. */
const WORK_MS = 60_000;
const PAUSE_MS = 3000;

const lost: (string | undefined)[] = [
  'req-abort-server-down',
  'req-abort-bad-connection',
] satisfies ClientErrorType[];

/**
 * Whether a call failed so that nobody knows if the server has done what it was asked for. Before something is sent a
 * second time, look whether it is there already.
 */
export function isAnswerLost(failure: unknown): boolean {
  const record = toRecord(failure);
  return lost.includes(record?.type) && !record?.isUnsent;
}

/**
 * For calls that store something new: the time that `findLost` needs before the next try, or nothing if none of it can be
 * there. A server may have stored it and failed afterwards. It has finished then, so one look is enough.
 */
export function getLostTime(failure: unknown, sent: number): number | undefined {
  if (isAnswerLost(failure)) return sent;
  return toRecord(failure)?.isServerFault ? 0 : undefined;
}

const toRecord = (failure: unknown): ApiError | undefined =>
  failure instanceof HttpStatusError ? failure.toApiError() : (failure as ApiError | undefined);

/**
 * Looks for what was sent without an answer, which comes before sending it again: until it is there or a minute has
 * passed since the last try (`sent`, as `Date.now()` tells it). A failure of `look` ends the search.
 */
export async function findLost<Found>(
  sent: number,
  look: () => PromiseLike<Found | undefined>,
): Promise<Found | undefined> {
  const end = Math.min(sent, Date.now()) + WORK_MS;
  for (;;) {
    const isLast = Date.now() >= end;
    const found = await look();
    if (found || isLast) return found;
    await wait(PAUSE_MS);
  }
}

/** The clocks of server and device may differ by so much. */
const CLOCK_DIFFERENCE_MS = 60 * 60_000;

/**
 * What was written after this time can be what is being sent now; `known` is what the client knows in that place. A list
 * that is still to load says nothing of earlier entries.
 */
export function getEarliestTime(known: readonly { created: string }[]): string {
  const times = known.map(({ created }) => created).sort();
  return times.at(-1) ?? new Date(Date.now() - CLOCK_DIFFERENCE_MS).toISOString();
}

/** What was written, as it can be found on the server: forms send line breaks in another way than they were typed. */
export function foldBlanks(text: string): string {
  return text.replace(/\s+/g, ' ').trim();
}

/** Waits for an answer, but not for ever: one that doesn't come in time fails as a lost one. */
export function waitForAnswer<Answer>(
  call: PromiseLike<Answer> & { abort?(): void; readonly isAnswered?: boolean },
  limit = ANSWER_LIMIT_MS,
): Promise<Answer> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => {
      if (call.isAnswered) return;
      reject({ type: 'req-abort-server-down' } satisfies ApiError);
      abortCall(call);
    }, limit);
    call.then(resolve, reject).then(() => clearTimeout(timer));
  });
}

/** Waits until something is gone. What isn't there any more may have gone with an earlier try, whose answer was lost. */
export async function waitForRemoval(call: PromiseLike<unknown>): Promise<void> {
  await waitForAnswer(call).catch((error: ApiError) => {
    if (error.type !== 'NotFoundException') throw error;
  });
}

/** Fails at once when the signal gives the answer up: the phone app finishes what it has begun to send, or never answers. */
export function endWith<Answer>(signal: AbortSignal, answer: Promise<Answer>): Promise<Answer> {
  const ended = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(new RequestAbortedError()));
  });
  return Promise.race([answer, ended]);
}
