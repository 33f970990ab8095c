/*
 * Sends bodies with picked files through the phone's network layer and turns its callbacks into a
 * response. isNativeBody tells whether a body needs this way; nativeFetch splits it into files and
 * texts, and perform waits for the phone. An answer with a status resolves, even a refusal, while
 * one without a status rejects.
 */
import { callNative, type NativeRequest, nativeModule } from '../bridge/nativeBridge';
import { NativeFileHandle } from './NativeFileHandle';
import type { RuntimeRequest, RuntimeResponse } from './Runtime';
import { isRuntimeFormData, type RuntimeFormData } from './RuntimeFormData';

const UPLOAD_LIMIT_MS = 3_600_000;

export type NativeBody = NativeFileHandle | RuntimeFormData;

/** Whether a request body holds files that only the phone app can send. */
export function isNativeBody(body: RuntimeRequest['body']): body is NativeBody {
  if (!isRuntimeFormData(body)) return NativeFileHandle.isNativeFileHandle(body);
  let holdsNativeFile = false;
  body.forEach((value) => {
    holdsNativeFile ||= NativeFileHandle.isNativeFileHandle(value);
  });
  return holdsNativeFile;
}

/** Sends a request with picked files through the phone app. */
export function nativeFetch(
  { method, url, headers, signal }: RuntimeRequest,
  body: NativeBody,
): Promise<RuntimeResponse> {
  // splitBody runs before there is a promise, so a form that it refuses throws straight from
  // nativeFetch.
  const request = {
    ...splitBody(body),
    type: method,
    url: String(url),
    headers: Object.fromEntries(new Headers(headers)),
    timeout: UPLOAD_LIMIT_MS,
  };
  // The signal is looked at once the phone is done; a throw in finally replaces an answer as well
  // as a failure.
  return perform(request).finally(() => {
    if (!signal?.aborted) return;
    // Parameters may hold the session, which must not get into logs.
    const [address] = request.url.split(/[;?]/);
    throw new DOMException(`request to ${address} was aborted`, 'AbortError');
  });
}

async function perform(request: Omit<NativeRequest, 'success' | 'error'>): Promise<RuntimeResponse> {
  type Answer = Pick<Response, 'status'> & { content: string; headers?: Record<string, string> };
  const network = nativeModule('request');
  const { status, content, headers } = await callNative<Answer>((resolve) =>
    network.ajax({
      ...request,
      success: (answer, answerHeaders) => resolve({ status: 200, content: answer, headers: answerHeaders }),
      // The code may be a text: '413' gives 413, and a missing one gives NaN, which fails the
      // check for a status above zero.
      error: (failure) =>
        resolve({ status: Number.parseInt(String(failure?.statusCode), 10), content: failure?.content }),
    }),
  );
  // Without a status no server has answered.
  if (!(status > 0)) throw new TypeError('The phone app could not send the request');
  return { status, headers: new Headers(headers), text: async () => content ?? '' };
}

function splitBody(body: NativeBody): Pick<NativeRequest, 'data' | 'files' | 'fileUploadMethod'> {
  const data: NativeRequest['data'] = {};
  if (!isRuntimeFormData(body)) {
    // Copies of the record are sent, so the added name stays out of the handle's own.
    const { nativeFile, uploadMethod } = body;
    if (uploadMethod === 'raw') return { data, files: [{ ...nativeFile }], fileUploadMethod: 'raw' };
    return { data, files: [{ ...nativeFile, name: uploadMethod.fieldName }] };
  }
  const files: NativeRequest['files'] = [];
  body.forEach((value, key) => {
    if (NativeFileHandle.isNativeFileHandle(value)) {
      // Inside a form the key names the file, whatever upload method its handle has.
      files.push({ ...value.nativeFile, name: key });
      return;
    }
    // There is room for one text per key, so another after a non-empty one is refused; files go
    // into a list and may share a key.
    if (data[key])
      throw new Error(`The native bridge does not support several form-data values for "${key}"`);
    data[key] = value;
  });
  return { data, files };
}
