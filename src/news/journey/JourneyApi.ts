import { ApiClient } from '../../core/requests/ApiClient';
import { path } from '../../core/requests/path';
import { i18n } from '../../core/texts/i18n';
import type { JourneyPostRecord } from './JourneyPost';

/** Reads the posts of journeys. */
class JourneyApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/journey' });
  }

  getJourneyPost(id: string, signal?: AbortSignal): Promise<JourneyPostRecord> {
    return this.get({ endpoint: path`/posts/${id}`, signal });
  }

  /** The post as it will be, in one of its languages. */
  getJourneyPostPreview(
    id: string,
    locale?: string | null,
    signal?: AbortSignal,
  ): Promise<JourneyPostRecord> {
    const queryParams = { locale: locale ? i18n.convertLocaleToTag(locale) : undefined };
    return this.get({ endpoint: path`/posts/${id}/preview`, queryParams, signal });
  }

  /** Tells the server that the reader has seen the post. Readers hear nothing of a failure. */
  trackPostVisit(id: string, signal?: AbortSignal): Promise<void> {
    const request = { endpoint: path`/posts/${id}/receipts`, body: { type: 'visited' }, signal };
    return this.post({ ...request, disableDefaultErrorHandling: true });
  }
}

export const journeyApi = new JourneyApi();
