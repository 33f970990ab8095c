/*
 * Runs a ListPager against calls that each test settles by hand. The setup records every request
 * with its offset in `calls`, so a test picks by index which answer comes, and when. Since the
 * setup has already asked for the first page, `calls[0]` is open as each test begins. No test
 * scrolls: a next request comes by itself while the pager expects more.
 */
import { screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PendingCall } from '../../core/api/PendingCall';
import type { PagedList } from '../../core/records/paging';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { ListPager } from './ListPager';

type Letters = PagedList<string>;

/**
 * Each letter is one entry, so 'ab' moves the offset by 2. The default total of 9 lies beyond what
 * the tests load, so that only an empty page or a smaller total ends a list.
 */
const page = (letters: string, total = 9): Letters => ({ data: [...letters], total });
/**
 * Outlasts the 150 ms that EndlessScrolling waits before it asks, so a request that should not
 * come would have shown up by then.
 */
const pause = () => new Promise((resolve) => setTimeout(resolve, 250));
const toast = vi.fn();
let list: HTMLElement;
let calls: { offset: number; call: PendingCall<Letters> }[];
let pager: ListPager<string>;

beforeEach(() => {
  setGrowlAdapter({ show: toast });
  toast.mockClear();
  list = document.body.appendChild(document.createElement('div'));
  calls = [];
  pager = new ListPager<string>({
    list,
    request: (offset) => {
      const call = new PendingCall<Letters>();
      calls.push({ offset, call });
      return call;
    },
    show: ({ data }, isFirst) => list.replaceChildren((isFirst ? '' : list.textContent) + data.join('')),
  });
  void pager.loadMore();
});
afterEach(() => {
  pager.dispose();
  list.remove();
});

test('a short list goes on until an empty page comes, whatever its total', async () => {
  // The call from the setup is still open, so this one asks for nothing; otherwise offset 0 would
  // be listed twice below.
  void pager.loadMore();
  calls[0].call.resolve(page('ab'));
  await waitFor(() => expect(calls).toHaveLength(2));
  expect(list.className).toBe('more');
  calls[1].call.resolve(page(''));
  await pause();
  expect(calls.map(({ offset }) => offset)).toEqual([0, 2]);
  expect([list.textContent, list.className]).toEqual(['ab', '']);
});

test('a list that begins anew drops what is under way and keeps its entries until the new ones come', async () => {
  calls[0].call.resolve(page('ab'));
  await waitFor(() => expect(calls).toHaveLength(2));
  void pager.reload();
  expect(calls[1].call.state()).toBe('rejected');
  void pager.reload();
  expect(list.textContent).toBe('ab');
  // The second reload gave up `calls[2]`, so only the fourth call may still answer. Its total of 3
  // is reached at once, and no fifth request follows.
  calls[3].call.resolve(page('xyz', 3));
  await pause();
  expect(list.textContent).toBe('xyz');
  expect(calls.map(({ offset }) => offset)).toEqual([0, 2, 0, 0]);
  expect(toast).not.toHaveBeenCalled();
});

test('a page that did not come can be asked for again, where it was', async () => {
  calls[0].call.resolve(page('ab'));
  await waitFor(() => expect(calls).toHaveLength(2));
  calls[1].call.reject({ type: 'Oops' });
  const again = await screen.findByRole('button');
  // While the failure note stands, `hasMore` is false for the scrolling, so nothing but the button
  // asks again.
  await pause();
  expect(toast).toHaveBeenCalledOnce();
  expect(calls).toHaveLength(2);
  again.click();
  // The click asks synchronously, so the third call is there already.
  calls[2].call.resolve(page('c', 3));
  await waitFor(() => expect(list.textContent).toBe('abc'));
  expect(calls[2].offset).toBe(2);
});

test('a page of which the server leaves some out stands for all that were asked for', async () => {
  // The pager from the setup has to end first, as both would draw into the same list.
  pager.dispose();
  const request = vi.fn(async (offset: number) => page(offset ? 'def' : 'ab', 6));
  pager = new ListPager<string>({ list, request, show: ({ data }) => list.append(...data), pageSize: 3 });
  void pager.loadMore();
  await waitFor(() => expect(list.textContent).toBe('abdef'));
  await pause();
  // Two letters came, yet the page stands for three: the offset goes from 0 to 3, then to 6, which
  // is the total.
  expect(request.mock.calls).toEqual([[0], [3]]);
});

test('nothing comes after the end of its owner', async () => {
  calls[0].call.resolve(page('ab'));
  await waitFor(() => expect(list.textContent).toBe('ab'));
  // The next page may already be scheduled here; `dispose` has to cancel that too.
  pager.dispose();
  void pager.reload();
  await pause();
  expect(calls).toHaveLength(1);
});
