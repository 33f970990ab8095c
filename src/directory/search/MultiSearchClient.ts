import type { SearchSection, SearchSectionResult } from '../../core/records/search';
import { SearchApi } from '../../core/requests/clients/SearchApi';

const searchApi = new SearchApi();

/** Has one search under way at a time: each ends the one before. */
export class MultiSearchClient {
  private abortController?: AbortController;

  /** Searches for all sections with one request. Each has its result, also where the server leaves it out. */
  async search(term: string, sections: SearchSection[]): Promise<SearchSectionResult[]> {
    this.abort();
    this.abortController = new AbortController();
    const answers = await searchApi.searchMulti(term, sections, this.abortController.signal);
    return sections.map((_, place) => {
      // Not every server counts what it finds.
      const {
        entries = [],
        total = entries.length,
        ...answer
      }: Partial<SearchSectionResult> = answers[place] ?? {};
      return { ...answer, entries, total };
    });
  }

  abort(): void {
    this.abortController?.abort();
  }
}
