import { handleError } from '../../api/call';
import { PendingCall } from '../../api/PendingCall';
import { ApiClient } from '../ApiClient';
import { HttpStatusError } from '../errors';
import type { ClientRequest } from '../RestClient';

/**
 * Stores the files that people add to what they write. When the server wants something of them first, such as to accept
 * new terms, they are asked as after a named operation, and the file is sent again.
 */
export class UploadClient extends ApiClient {
  protected override async request<Answer>(method: string, request: ClientRequest): Promise<Answer> {
    try {
      return await super.request<Answer>(method, request);
    } catch (error) {
      if (!(error instanceof HttpStatusError)) throw error;
      const { endpoint = '', headers, body, signal } = request;
      const apiMethodName = `${this.pathPrefix}${endpoint}`.slice(1);
      const callParams = { type: method, apiPath: '', apiMethodName, headers };
      const answer = new PendingCall<Answer>();
      const record = error.toApiError();
      void handleError(record, { callParams, callOpts: body as object, signal }, answer);
      return answer.catch((failure) => {
        throw failure === record ? Object.assign(error, { isAsked: record.isAsked }) : failure;
      });
    }
  }
}
