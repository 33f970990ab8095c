import type { Deferred } from '../deferred/Deferred';
import type { ApiError } from '../errors/ApiError';
import type { LinkRecord } from '../records/link';
import { zarn } from '../registry/zarn';
import { HttpStatusError, RequestError } from '../requests/errors';
import { isFormOrFile, methodsWithBody } from '../requests/RequestBuilder';
import { send } from '../requests/send';
import { takeEarlyAnswer } from './earlyAnswer';
import { PendingCall } from './PendingCall';

export interface CallOptions {
  /** The request method, GET unless given. */
  type?: string;
  /** What stands before the path, "api/" unless given. */
  apiPath?: string;
  /** Another server than the backend. */
  baseURL?: string;
  /** The path is a whole address. */
  absoluteURL?: boolean;
  /** Sent as if nobody were signed in. */
  skipSession?: boolean;
  contentType?: string;
  headers?: Record<string, string>;
  /** Whether the client takes over the session of the answer. */
  sessionProcessing?: boolean;
  /** The call failed before, and the user has answered what the server asked for. */
  isRepeated?: boolean;
}

/** A call that failed, as error handlers see it; `call(apiMethodName, callOpts, callParams)` issues it again. */
export interface CallContext {
  callParams: CallOptions & { apiMethodName: string };
  callOpts?: object;
  /** Tells when the caller has given the call up. */
  signal?: AbortSignal;
}

/** Sends a named operation to the backend; its failures pass through the error manager. */
export function call<Answer>(
  path: string,
  params?: object,
  options: CallOptions = {},
  _flag = false,
): PendingCall<Answer> {
  const { type = 'GET', apiPath = 'api/', baseURL, absoluteURL, contentType } = options;
  const method = type.toUpperCase();
  const hasBody = methodsWithBody.includes(method);
  const controller = new AbortController();
  const pending = new PendingCall<Answer>(() => controller.abort());
  const description = {
    method,
    baseUrl: absoluteURL ? path : baseURL,
    endpoint: absoluteURL ? '' : `/${apiPath}${path}`,
    queryParams: hasBody ? undefined : params,
    body: params,
    headers: {
      ...options.headers,
      ...(contentType && hasBody && !isFormOrFile(params) && { 'Content-Type': contentType }),
    },
    signal: controller.signal,
    skipSession: options.skipSession,
  };
  const ask = () => send<Answer>(description);
  const early = method === 'GET' && !params ? takeEarlyAnswer(path) : undefined;
  const answered = early ? (early as Promise<Answer>).catch(ask) : ask();
  answered.then(
    // These return nothing: a promise would wait for the returned call and fail a second time.
    (answer) => void pending.resolve(answer),
    (failure) => {
      if (pending.state() !== 'pending') return;
      if (failure instanceof HttpStatusError) pending.setAnswered();
      const callParams = { ...options, type: method, apiPath, apiMethodName: path };
      handleError(toApiError(failure), { callParams, callOpts: params, signal: controller.signal }, pending);
    },
  );
  return pending;
}

/** Performs a link of a record. */
export function followLink<Answer>(
  link: Pick<LinkRecord, 'href' | 'method' | 'contentType'>,
  options?: CallOptions,
): PendingCall<Answer> {
  const { href, method: type, contentType } = link;
  return call(href, undefined, { type, contentType, ...options, absoluteURL: true });
}

/** Lets the error manager deal with a failed call. One that can't be loaded leaves the failure to the caller. */
export async function handleError(error: ApiError, context: CallContext, pending: Deferred): Promise<void> {
  const errorMgr = await zarn.load('corvane.errorMgr').catch(() => undefined);
  // The caller may have given the call up meanwhile.
  if (pending.state() !== 'pending') return;
  if (!errorMgr) return void pending.reject(error);
  errorMgr
    .handleError(error, context)
    .done((...answers) => pending.resolve(...answers))
    .fail((...errors) => pending.reject(...errors));
}

/** The failure as the record that callers and error texts know. */
function toApiError(failure: unknown): ApiError {
  if (failure instanceof RequestError) {
    const type = navigator.onLine ? 'req-abort-server-down' : 'req-abort-bad-connection';
    return failure.isUnsent ? { type, isUnsent: true } : { type };
  }
  if (failure instanceof HttpStatusError) return failure.toApiError();
  console.error('A request could not be made', failure);
  return {};
}
