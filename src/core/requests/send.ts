import { getRequestBuilder } from '../slots/requestBuilderSlot';
import { getRuntime, type RuntimeResponse } from '../slots/runtimeSlot';
import { HttpStatusError, RequestAbortedError, RequestError } from './errors';
import { isFormOrFile, type RequestDescription } from './RequestBuilder';
import { readAnswer } from './readAnswer';

/** Requests that carry files and aren't answered yet. */
export const runningUploads = new Set<RequestDescription>();

function noteUpload(description: RequestDescription): void {
  runningUploads.add(description);
  // The phone app goes on with what has been given up.
  description.signal?.addEventListener('abort', () => runningUploads.delete(description));
}

/** When each answer was asked for, for those who put it beside what has changed since. */
export const askTimes = new WeakMap<object, number>();

/** Notes of what was made of answers that they were asked for as early as the first of them. */
export function keepAskTime<Made extends object>(made: Made, ...answers: readonly object[]): Made {
  const times = answers.flatMap((answer) => askTimes.get(answer) ?? []);
  if (times.length) askTimes.set(made, Math.min(...times));
  return made;
}

/** Sends a request to the backend and gives the decoded answer; undefined when the answer is empty. */
export async function send<Answer>(description: RequestDescription): Promise<Answer> {
  const { method, signal } = description;
  const builder = getRequestBuilder();
  const request = builder.buildRequest(description);
  const isOffline = !navigator.onLine;
  const askedAt = performance.now();
  let response: RuntimeResponse;
  let body: string;
  if (isFormOrFile(description.body)) noteUpload(description);
  try {
    signal?.throwIfAborted();
    response = await getRuntime().fetch(request);
    body = await response.text();
  } catch (cause) {
    throw signal?.aborted ? new RequestAbortedError() : new RequestError(cause, isOffline);
  } finally {
    runningUploads.delete(description);
  }
  if (response.status < 200 || response.status > 299) {
    // The address is built again, because the one that was sent may hold the session.
    throw new HttpStatusError(method, builder.buildUrl(description), response.status, body);
  }
  if (!body) return undefined as Answer;
  try {
    const answer = readAnswer(body);
    if (answer && typeof answer === 'object') askTimes.set(answer, askedAt);
    return answer as Answer;
  } catch (cause) {
    // Something between client and server answered, such as the sign-in page of a public network.
    throw new RequestError(cause);
  }
}
