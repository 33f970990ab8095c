import { type BuiltRequest, RequestBuilder, type RequestDescription } from './RequestBuilder';

/** Who is asking, read anew for every request. */
export interface RequestOptions {
  readonly baseUrl: string;
  readonly requestId: string;
  readonly sessionId?: string;
  readonly csrfToken?: string;
  /** The session travels in a header instead of the path. */
  readonly sessionHeader: boolean;
  readonly withCredentials: boolean;
  /** Lets visitors without a session into the public area. */
  readonly publicAreaToken?: string;
  readonly corvaneApp: string;
  readonly xCorvaneFeatures: string;
  readonly xCorvaneAppVersion: string;
}

const safeMethods = ['GET', 'HEAD', 'OPTIONS'];

/** Builds requests that carry the client's identity and the user's session. */
export class ApiRequestBuilder extends RequestBuilder<RequestOptions> {
  override buildRequest(description: RequestDescription): BuiltRequest {
    const request = super.buildRequest(description);
    const { url, headers } = request;
    const { options } = this;
    const { sessionId, csrfToken } = description.skipSession ? {} : options;
    if (sessionId && options.sessionHeader) headers['Corvane-Session'] = sessionId;
    else if (sessionId) url.pathname += `;velsessid=${sessionId}`;
    // Links of the server, such as that to the next posts, hold it already.
    if (options.publicAreaToken && !url.searchParams.has('token'))
      url.searchParams.append('token', options.publicAreaToken);
    if (options.corvaneApp) headers['Corvane-App'] = options.corvaneApp;
    if (options.xCorvaneAppVersion) headers['X-Corvane-App-Version'] = options.xCorvaneAppVersion;
    if (options.xCorvaneFeatures) headers['X-Corvane-Features'] = options.xCorvaneFeatures;
    if (csrfToken && !safeMethods.includes(request.method.toUpperCase())) headers['X-Csrf-Token'] = csrfToken;
    headers['X-Request-Id'] = options.requestId;
    if (options.withCredentials) request.credentials = 'include';
    return request;
  }
}
