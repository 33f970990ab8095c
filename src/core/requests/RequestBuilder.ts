import { isFileHandle } from '../runtime/fileHandle';
import type { RuntimeRequest } from '../runtime/Runtime';
import { isRuntimeFormData } from '../runtime/RuntimeFormData';

/** What a caller wants to send. */
export interface RequestDescription {
  method: string;
  /** Replaces the backend's address, or is appended to it when it begins with a slash. */
  baseUrl?: string;
  endpoint?: string;
  queryParams?: object;
  body?: unknown;
  headers?: Record<string, string>;
  signal?: AbortSignal;
  /** Sent as if nobody were signed in. */
  skipSession?: boolean;
}

/** A request as the runtime takes it. */
export interface BuiltRequest extends RuntimeRequest {
  url: URL;
  headers: Record<string, string>;
}

/** Turns descriptions into requests; separately built bundles may bring their own. */
export interface RequestBuilderAdapter {
  version?: number;
  buildRequest(description: RequestDescription): BuiltRequest;
  buildUrl(description: Pick<RequestDescription, 'baseUrl' | 'endpoint' | 'queryParams'>): URL;
}

/** The other methods carry what they say in the address. */
export const methodsWithBody = ['POST', 'PUT'];

/** Builds requests without any identity. */
export class RequestBuilder<Options extends { readonly baseUrl: string } = { readonly baseUrl: string }>
  implements RequestBuilderAdapter
{
  readonly version = 2;

  constructor(protected readonly options: Options) {}

  buildUrl({ baseUrl, endpoint = '', queryParams }: Parameters<RequestBuilderAdapter['buildUrl']>[0]): URL {
    const isPath = /^\/[^/]/.test(baseUrl ?? '');
    const base = isPath ? this.options.baseUrl + baseUrl : baseUrl || this.options.baseUrl;
    const url = new URL(base + endpoint, window.location.href);
    for (const [name, value] of Object.entries(queryParams ?? {}).sort(byName)) {
      for (const entry of [value].flat()) if (isGiven(entry)) url.searchParams.append(name, String(entry));
    }
    return url;
  }

  buildRequest(description: RequestDescription): BuiltRequest {
    const { method, signal, body } = description;
    const request: BuiltRequest = {
      method,
      url: this.buildUrl(description),
      signal,
      headers: { ...description.headers },
    };
    if (!methodsWithBody.includes(method.toUpperCase())) return request;
    if (isFormOrFile(body)) return { ...request, body };
    const headers = new Headers(request.headers);
    for (const name of ['Accept', 'Content-Type']) {
      if (!headers.has(name)) request.headers[name] = 'application/json';
    }
    return { ...request, body: body === undefined ? undefined : JSON.stringify(body) };
  }
}

function byName([first]: [string, unknown], [second]: [string, unknown]): number {
  return first < second ? -1 : 1;
}

function isGiven(value: unknown): boolean {
  return value !== undefined && value !== null && value !== '';
}

/** Whether a body goes out unchanged and not as JSON. */
export function isFormOrFile(body: unknown): body is RuntimeRequest['body'] {
  return body instanceof FormData || isRuntimeFormData(body) || isFileHandle(body);
}
