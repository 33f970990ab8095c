/*
 * Answers a search with one result per requested section. The query becomes one pattern per word,
 * the hits of the wanted kinds are weighed against these patterns, and what fits is sorted and cut
 * to a page. The server keeps no state between pages: the cursor carries the offset and the order,
 * and the whole list is computed again for the next request.
 */
import type { FastifyInstance } from 'fastify';
import type {
  SearchResult,
  SearchSection,
  SearchSectionResult,
  SearchSort,
} from '../../src/core/records/search';
import type { Backend } from '../Backend';
import { fold, toText } from '../data/plainText';
import { visitor } from '../data/visitor';
import { readerOf } from '../protocol/identity';
import { ServerError } from '../protocol/ServerError';
import { type Hit, showHits } from '../show/showHits';

/** Where the next entries begin, and the order that they continue. */
interface Cursor {
  /**
   * Counts entries of the sorted list, not pages.
   */
  offset: number;
  sort?: SearchSort[];
}

/** Finds colleagues, posts, pages and apps. Each section of the answer holds the kinds that it was asked for. */
export function search(server: FastifyInstance, { world }: Backend): void {
  server.post<{ Body: { q?: string; sections?: SearchSection[] } | null }>('/api/search', async (request) => {
    const reader = readerOf(request);
    const { q = '', sections = [] } = request.body ?? {};
    // Query and texts both go through fold, so that they are compared in the same form. An empty
    // query gives no patterns and therefore finds nothing.
    const words = fold(q).split(/\s+/).filter(Boolean).map(beginsWord);
    return sections.map((section): SearchSectionResult => {
      const { types, limit = 10 } = section;
      // With a cursor, its own order holds and section.sort is ignored; an offset means something
      // only in the order it was counted in.
      const { offset, sort }: Cursor = section.cursor
        ? readCursor(section.cursor)
        : { offset: 0, sort: section.sort };
      const kinds = types.flatMap((type) =>
        type === 'content' ? (['post', 'installation'] as const) : type,
      );
      // Visitors get posts and pages only, even if they ask for other kinds.
      const found = kinds
        .filter((kind) => reader !== visitor || kind === 'post' || kind === 'installation')
        .flatMap((kind) => showHits[kind](world, reader))
        .map((hit) => weigh(hit, words))
        .filter(({ weight }) => weight > 0)
        .sort(orders[sort?.[0]?.type ?? 'relevance']);
      // With 23 hits and a limit of 10 the cursors lead to 10 and 20. The third page ends at 30,
      // past the last hit, and gets no cursor.
      const end = offset + limit;
      return {
        entries: found.slice(offset, end).map(({ result }) => result),
        total: found.length,
        cursor: end < found.length ? writeCursor({ offset: end, sort }) : undefined,
        request: { types, limit, sort },
      };
    });
  });
}

interface Found {
  result: SearchResult;
  title: string;
  /** How well the words fit; 0 when one of them is missing. */
  weight: number;
}

/** Words count more in the title than in the text. */
function weigh({ text, ...result }: Hit, words: RegExp[]): Found {
  const title = fold(toText(result.title));
  const all = `${title} ${fold(toText(text))}`;
  // The check of the length is needed because every() is true for an empty list.
  const isFound = words.length > 0 && words.every((word) => word.test(all));
  // For two words: 3 if both are in the title, 2 if one is only in the text, 1 if both are only
  // there.
  return { result, title, weight: isFound ? 1 + words.filter((word) => word.test(title)).length : 0 };
}

/**
 * Matches at the start of a word only: "port" finds "Portugal" but not "transport", once both are
 * folded. Special characters are escaped, so "c++" is searched as it stands. Without the g flag,
 * test() keeps no position and a pattern can be used for many hits.
 */
const beginsWord = (word: string) =>
  new RegExp(`(?<![\\p{L}\\p{N}])${word.replace(/[$()*+.?[\\\]^{|}]/g, '\\$&')}`, 'u');

type Order = (a: Found, b: Found) => number;
const alphabetical: Order = (a, b) => a.title.localeCompare(b.title);
/**
 * Newest first, compared as text. A missing date counts as an empty string and comes last; equal
 * dates go by title.
 */
const recent: Order = (a, b) =>
  String(b.result.updatedAt ?? '').localeCompare(String(a.result.updatedAt ?? '')) || alphabetical(a, b);
const orders: Record<SearchSort['type'], Order> = {
  alphabetical,
  recent,
  // Equal weights fall back to the date and then to the title.
  relevance: (a, b) => b.weight - a.weight || recent(a, b),
};

const writeCursor = (cursor: Cursor) => Buffer.from(JSON.stringify(cursor)).toString('base64url');

function readCursor(text: string): Cursor {
  try {
    return JSON.parse(Buffer.from(text, 'base64url').toString());
  } catch {
    // Decoding base64url does not throw on odd characters; it is JSON.parse that fails and leads
    // here.
    throw new ServerError(400, { type: 'InvalidRequestException', message: 'The cursor is not from here' });
  }
}
