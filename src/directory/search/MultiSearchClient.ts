import type { SearchSection, SearchSectionResult } from '../../core/records/search';
import { SearchApi } from '../../core/requests/clients/SearchApi';

const searchApi = new SearchApi();

/** Has one search under way at a time: each ends the one before. */
export class MultiSearchClient {
  private abortController?: AbortController;

  /** Searches for all sections with one request; the answers come in their order. */
  search(term: string, sections: SearchSection[]): Promise<SearchSectionResult[]> {
    this.abort();
    this.abortController = new AbortController();
    return searchApi.searchMulti(term, sections, this.abortController.signal);
  }

  abort(): void {
    this.abortController?.abort();
  }
}
