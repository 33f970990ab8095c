import { useEffect, useState } from 'react';
import { isAborted } from '../../core/errors/ApiError';
import type { SearchSection, SearchSectionResult, SearchSort } from '../../core/records/search';
import { MultiSearchClient } from './MultiSearchClient';

export interface SectionRequest extends SearchSection {
  /** How many further entries come at a time; by default as many as at first. */
  moreLimit?: number;
}

export interface Search {
  /** What the results were searched for. People may have typed on since. */
  term: string;
  /** One for each section, in their order. */
  results: SearchSectionResult[];
  status: 'idle' | 'pending' | 'fulfilled' | 'rejected';
}

/**
 * Searches for some sections at once; then each can be continued, or sorted in another way. Results stay until others
 * are there. The functions fail when their request does, but not when a later search has ended it.
 */
export function useSearch(sections: SectionRequest[]) {
  const [state, setState] = useState<Search>(() => ({
    term: '',
    results: sections.map(() => ({ entries: [], total: 0 })),
    status: 'idle',
  }));
  const [client] = useState(() => new MultiSearchClient());
  /** One for each section, which loads its further pages. */
  const [pageClients] = useState(() => sections.map(() => new MultiSearchClient()));
  useEffect(
    () => () => {
      for (const pending of [client, ...pageClients]) pending.abort();
    },
    [client, pageClients],
  );

  const load = async (term: string, places: number[], sort?: SearchSort[]) => {
    setState((current) => ({ ...current, status: 'pending' }));
    const requests = places.map((place): SearchSection => {
      const { types, limit } = sections[place];
      return { types, limit, sort: sort ?? state.results[place].request?.sort };
    });
    try {
      const answers = await client.search(term, requests);
      for (const place of places) pageClients[place].abort();
      setState(({ results }) => ({
        term,
        results: results.map((result, place) => answers[places.indexOf(place)] ?? result),
        status: 'fulfilled',
      }));
    } catch (error) {
      if (isAborted(error)) return;
      setState((current) => ({ ...current, status: 'rejected' }));
      throw error;
    }
  };

  const loadMore = async (place: number) => {
    const { types, limit, moreLimit = limit } = sections[place];
    const { cursor } = state.results[place];
    try {
      const [more] = await pageClients[place].search(state.term, [{ types, limit: moreLimit, cursor }]);
      const append = (before: SearchSectionResult): SearchSectionResult => {
        const entries = [...before.entries, ...more.entries];
        return { ...before, entries, total: Math.max(before.total, entries.length), cursor: more.cursor };
      };
      setState((current) => ({
        ...current,
        results: current.results.map((result, index) => (index === place ? append(result) : result)),
      }));
    } catch (error) {
      if (!isAborted(error)) throw error;
    }
  };

  return {
    ...state,
    search: (term: string) => load(term, [...sections.keys()]),
    loadMore,
    /** Sorts a section by asking for it anew; later searches keep the order. */
    sort: (place: number, sort: SearchSort) => load(state.term, [place], [sort]),
  };
}
