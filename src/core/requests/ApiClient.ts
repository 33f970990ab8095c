import { getGrowlAdapter } from '../slots/growlSlot';
import { RequestError } from './errors';
import { type ClientRequest, RestClient } from './RestClient';

/** A path client that tells the user when the connection is lost. */
export class ApiClient extends RestClient {
  protected override async request<Answer>(method: string, request: ClientRequest): Promise<Answer> {
    try {
      return await super.request<Answer>(method, request);
    } catch (error) {
      if (error instanceof RequestError && !request.disableDefaultErrorHandling) {
        getGrowlAdapter().show({ type: error.type });
      }
      throw error;
    }
  }
}
