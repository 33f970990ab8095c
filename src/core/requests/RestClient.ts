/*
 * Turns the four verb methods into calls of send. Each passes through request, which supplies the
 * method and puts pathPrefix in as baseUrl, so a subclass that overrides request, as UploadClient
 * does, affects all four.
 */
import type { RequestDescription } from './RequestBuilder';
import { send } from './send';

export interface ClientRequest extends Omit<RequestDescription, 'method' | 'baseUrl'> {
  /** The caller deals with a lost connection itself. */
  disableDefaultErrorHandling?: boolean;
}

/** Requests below one path of the backend. */
export class RestClient {
  protected readonly pathPrefix: string;

  constructor({ pathPrefix = '' }: { pathPrefix?: string } = {}) {
    this.pathPrefix = pathPrefix;
  }

  get<Answer>(request: ClientRequest = {}): Promise<Answer> {
    return this.request('GET', request);
  }

  post<Answer>(request: ClientRequest = {}): Promise<Answer> {
    return this.request('POST', request);
  }

  put<Answer>(request: ClientRequest = {}): Promise<Answer> {
    return this.request('PUT', request);
  }

  delete<Answer>(request: ClientRequest = {}): Promise<Answer> {
    return this.request('DELETE', request);
  }

  /**
   * disableDefaultErrorHandling is taken out so that send doesn't get it; an override still sees
   * it in its argument.
   */
  protected request<Answer>(method: string, { disableDefaultErrorHandling, ...request }: ClientRequest) {
    return send<Answer>({ ...request, method, baseUrl: this.pathPrefix });
  }
}
