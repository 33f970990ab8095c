import type { SearchSection, SearchSectionResult } from '../../records/search';
import { ApiClient } from '../ApiClient';

/** Searches content and people. */
export class SearchApi extends ApiClient {
  constructor() {
    super({ pathPrefix: '/api/search' });
  }

  /** Searches for several sections at once; gives one result a section, in their order. Callers tell of failures. */
  async searchMulti(
    term: string,
    sections: SearchSection[],
    signal?: AbortSignal,
  ): Promise<SearchSectionResult[]> {
    const body = { q: term, sections };
    const answer = await this.post<(SearchSectionResult | null)[]>({
      body,
      signal,
      disableDefaultErrorHandling: true,
    });
    return answer.map((result) => result ?? { entries: [], total: 0 });
  }

  async search(
    { q, ...section }: SearchSection & { q: string },
    signal?: AbortSignal,
  ): Promise<SearchSectionResult> {
    const [result] = await this.searchMulti(q, [section], signal);
    return result;
  }
}
