import { useEffect, useRef, useState } from 'react';
import { abortCall } from '../../core/api/PendingCall';
import type { PagedList } from '../../core/records/paging';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ListPager } from './ListPager';

type Answer<Entry> = Partial<PagedList<Entry>> | null;
/** Asks for the entries from that place on, by a call that can be given up by itself or by the signal. */
type Request<Entry> = (
  offset: number,
  signal: AbortSignal,
) => PromiseLike<Answer<Entry>> & { abort?(): void };

type Listed = string | { id: string };

interface Loaded<Entry> {
  entries: Entry[];
  /** How many there are, loaded or not. */
  total: number;
}

/** Adds a page, which repeats entries where the server has left one out before them, or where one has moved meanwhile. */
function joinPages<Entry extends Listed>(before: Entry[], data: Entry[]): Entry[] {
  const getKey = (entry: Listed) => (typeof entry === 'string' ? entry : entry.id);
  const known = new Set(before.map(getKey));
  return [...before, ...data.filter((entry) => !known.has(getKey(entry)))];
}

/**
 * What a request finds, loaded as far as somebody scrolls. It is asked for anew when `search` changes, and what was found
 * before stays until then. The element `foot` belongs behind the entries. For `pageSize`, see `ListPager`.
 */
export function useLoadedList<Entry extends Listed>(
  request: Request<Entry>,
  search: string,
  pageSize?: number,
) {
  const translate = useTranslate();
  const [loaded, setLoaded] = useState<Loaded<Entry>>();
  const [isLoading, setLoading] = useState(true);
  const foot = useRef<HTMLDivElement>(null);
  const latest = useRef(request);
  latest.current = request;

  const pager = useRef<ListPager<Entry>>(undefined);
  useEffect(() => {
    const ask = (offset: number) => {
      const controller = new AbortController();
      setLoading(true);
      const call = latest.current(offset, controller.signal);
      const answer = Promise.resolve(call)
        .then((page) => ({ data: page?.data ?? [], total: page?.total ?? 0 }))
        .finally(() => controller.signal.aborted || setLoading(false));
      const abort = () => {
        controller.abort();
        abortCall(call);
      };
      return Object.assign(answer, { abort });
    };
    pager.current = new ListPager<Entry>({
      list: foot.current as HTMLElement,
      request: ask,
      show: ({ data, total }, isFirst) =>
        setLoaded((before) => ({ entries: isFirst ? data : joinPages(before?.entries ?? [], data), total })),
      pageSize,
      errorText: translate('network.error'),
    });
    return () => pager.current?.dispose();
  }, [translate, pageSize]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another search finds something else.
  useEffect(() => {
    if (!pager.current) return;
    // The next pages belong to this search, not to what is still on show, also when its first page doesn’t come.
    pager.current.offset = 0;
    void pager.current.reload();
  }, [search]);
  return { loaded, isLoading, foot };
}
