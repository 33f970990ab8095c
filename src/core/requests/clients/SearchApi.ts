import type { SearchSection, SearchSectionResult } from '../../records/search';
import { ApiClient } from '../ApiClient';

/** Searches content and people. */
export class SearchApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/search' });
  }

  /** Searches for several sections at once; gives one result a section, in their order. Callers tell of failures. */
  searchMulti(term: string, sections: SearchSection[], signal?: AbortSignal): Promise<SearchSectionResult[]> {
    return this.post({ body: { q: term, sections }, signal, disableDefaultErrorHandling: true });
  }

  async search(
    { q, ...section }: SearchSection & { q: string },
    signal?: AbortSignal,
  ): Promise<SearchSectionResult> {
    const [result] = await this.searchMulti(q, [section], signal);
    return result;
  }
}
