/*
 * Checks the search from typing to opening a result: the flyout at the field, the hook that counts
 * and continues sections, how entries are drawn and what a click reports. A fake server answers
 * the requests, while spies take the place of navigation and tracking and record their calls.
 * Timers are faked for each test, so what waits for one happens only when the clock is moved.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { SearchResult } from '../../core/records/search';
import { fakeServer } from '../../core/requests/fakeServer';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { AppSearch } from './AppSearch';
import { SearchEntry } from './SearchEntry';
import { SearchResultsPageSection } from './SearchResultsPageSection';
import { useSearch } from './useSearch';

const goTo = vi.spyOn(navigationMgr, 'goTo').mockReturnValue(undefined);
const track = vi.spyOn(ActivityTracker, 'trackActivity').mockReturnValue(undefined);
beforeEach(() => {
  vi.useFakeTimers();
  // The cast lets undefined pass for whatever trackEvent is declared to return.
  vi.spyOn(api, 'trackEvent').mockReturnValue(undefined as never);
});
// Clearing forgets the calls but keeps the replaced functions, which are set up only once above.
// Without it, the checks for exactly one call would also count those of earlier tests.
afterEach(() => {
  vi.useRealTimers();
  goTo.mockClear();
  track.mockClear();
});

/**
 * The id equals the title, so that tests can name entries by it; further fields override the usual
 * ones.
 */
const page = (title: string, more: Partial<SearchResult> = {}): SearchResult => ({
  id: title,
  type: 'installation',
  title,
  link: '/content/page/1',
  ...more,
});
const nobody = { entries: [], total: 0 };
/**
 * Moves the faked clock by 400 ms and lets promises go on meanwhile, which is enough here to get
 * from typing to an answer on screen.
 */
const settle = () => act(() => vi.advanceTimersByTimeAsync(400));
const type = (value: string) => fireEvent.change(screen.getByRole('searchbox'), { target: { value } });
/**
 * The query variant gives an empty list where getAllByRole would throw, so a test can expect no
 * links.
 */
const links = () => screen.queryAllByRole('link').map((link) => link.textContent);

test('the flyout says that nothing was found only when that is so', async () => {
  let answer: () => { status?: number; body?: unknown } = () => ({ status: 500 });
  // The arrow reads the variable at each request, so assigning another answer changes later
  // replies of the same server.
  const server = fakeServer(() => answer());
  render(<AppSearch placeholder="Search" />);
  screen.getByRole('searchbox').focus();
  type('  ');
  await settle();
  // Blanks alone must not cause a request.
  expect(server.requests).toEqual([]);
  const isSaid = () => screen.queryByText('not-found-title') !== null;
  type('R&D <b>');
  await settle();
  // The search failed without earlier results, so the flyout must not claim that nothing was
  // found. The term goes out just as it was typed.
  expect([server.requests[0].body.q, isSaid()]).toEqual(['R&D <b>', false]);
  answer = () => ({ body: [nobody, nobody] });
  type('xyz');
  await settle();
  expect(isSaid()).toBe(true);
  // A section that is null counts as empty, so the total is 0 + 1 and the message goes away.
  answer = () => ({ body: [null, { entries: [page('Tea')], total: 1 }] });
  type('tea');
  await settle();
  expect([isSaid(), links()]).toEqual([false, ['Tea']]);
  // A failure leaves what is there, and the way to all results stays with it.
  answer = () => ({ status: 500 });
  type('coffee');
  await settle();
  expect(links()).toEqual(['Tea']);
  fireEvent.click(screen.getByText('more-results'));
  // The results still belong to tea, so that is the term to open, although the field says coffee
  // by now.
  expect(goTo).toHaveBeenCalledExactlyOnceWith('/search/tea');
});

test('Enter opens the results, and the flyout waits until people click into the field', async () => {
  fakeServer(() => ({ body: [nobody, { entries: [page('Tea')], total: 1 }] }));
  render(<AppSearch placeholder="Search" />);
  const field = screen.getByRole('searchbox');
  field.focus();
  type('a/b 50%');
  fireEvent.keyDown(field, { key: 'Enter' });
  // Unencoded, the slash would split the term into two segments, and the percent sign would begin
  // an escape.
  expect(goTo).toHaveBeenCalledExactlyOnceWith('/search/a%2Fb%2050%25');
  await settle();
  // Even after the wait, the search begun by typing must not bring up the flyout.
  expect(links()).toEqual([]);
  fireEvent.click(field);
  await settle();
  expect(links()).toEqual(['Tea']);
});

test('what the server doesn’t count is counted here, and further results change no count that it gave', async () => {
  // One answer for each request in turn: first both sections, then a further page for either of
  // them.
  const answers = [
    [
      { entries: [page('Ada'), page('Eda')], total: 40, cursor: 'ada' },
      { entries: [page('Tea')], cursor: 'tea' },
    ],
    [{ entries: [page('Ida')] }],
    [{ entries: [page('Teapot')], total: 1 }],
  ];
  // The current request is counted already, so the first one takes the answer at index 0.
  const server = fakeServer(() => ({ body: answers[server.requests.length - 1] }));
  const { result } = renderHook(() =>
    useSearch([{ types: ['user'] }, { types: ['content', 'launchpadApp'] }]),
  );
  await act(() => result.current.search('a'));
  const read = () =>
    result.current.results.map(({ entries, total }) => `${entries.map(({ id }) => id)} of ${total}`);
  // Tea came without a total, so its single entry makes it 1.
  expect(read()).toEqual(['Ada,Eda of 40', 'Tea of 1']);
  await act(() => result.current.loadMore(0));
  await act(() => result.current.loadMore(1));
  // The larger of the old total and the number of entries holds: 40 against 3 stays 40, while 1
  // against 2 becomes 2. The total that came with Teapot plays no part.
  expect(read()).toEqual(['Ada,Eda,Ida of 40', 'Tea,Teapot of 2']);
});

test('an answer without results ends the list, or shows that a new search has found nothing', async () => {
  const found = [{ entries: [page('Ada')], total: 9, cursor: 'ada' }];
  // Only the first request finds something; the further page and the new search both get an empty
  // list.
  const server = fakeServer(() => ({ body: server.requests.length === 1 ? found : [] }));
  const { result } = renderHook(() => useSearch([{ types: ['user'] }]));
  await act(() => result.current.search('a'));
  await act(() => result.current.loadMore(0));
  // The total of 9 stays although one entry is all that came. The cursor is gone, and toEqual
  // ignores keys that are undefined.
  expect(result.current.results).toEqual([{ entries: [page('Ada')], total: 9 }]);
  await act(() => result.current.search('x'));
  // Unlike a further page, a new search replaces the entries, and the term changes with them.
  expect([result.current.term, result.current.results]).toEqual(['x', [nobody]]);
});

test.each([
  ['grid', 'Editor, Tilbury & Co', false],
  ['list', 'Editor, Tilbury & Co', false],
  [undefined, 'Staff', true],
] as const)(
  'below the name of a person in cards: %s, stands "%s", with a date: %s',
  (cards, text, hasDate) => {
    // Ada has both a description and a breadcrumb, so the test can tell which is shown: cards take
    // the description, without tags and with its entity decoded, and plain rows take the
    // breadcrumb.
    const ada = page('Ada', {
      type: 'user',
      content: '<p>Editor,</p>Tilbury &amp; Co',
      updatedAt: '2026-05-04',
      breadcrumbs: [{ title: 'Staff', link: '/content/network/1' }],
    });
    const view = { searchTerm: 'ada', source: 'MainSearchResultsPage', showLastModifiedDate: true } as const;
    const data = { entries: [ada], total: 1 };
    const { container } = render(
      <SearchResultsPageSection {...view} title="People" heading={null} data={data} cards={cards} />,
    );
    expect(container.querySelector('.search-entry-description > :last-child')?.textContent).toBe(text);
    expect(container.querySelector('time') !== null).toBe(hasDate);
  },
);

test.each<[string, Partial<SearchResult>, href: string, opened: string | undefined]>([
  ['a page', { link: '/content/page/1' }, '/content/page/1', '/content/page/1'],
  ['an address that runs script', { link: 'javascript:alert(1)' }, '', undefined],
  ['an app inside the client', { type: 'launchpadApp', link: '/chat' }, '/chat', '/chat'],
])('%s is a plain text that opens and reports what it stands for', (_, more, href, opened) => {
  // The title mixes a tag, an entity and an image with a handler; only its text may be left. The
  // double blank doesn't matter, as getByText collapses blanks.
  const result = page('<b>Tea</b> &amp;  <img src=x onerror="alert(1)">cake', more);
  render(
    <SearchEntry
      result={result}
      categoryIndex={2}
      totalIndex={7}
      searchTerm="tea"
      source="MainSearchFlyout"
    />,
  );
  const link = screen.getByText('Tea & cake');
  expect(link.getAttribute('href')).toBe(href);
  // A result of false means that the click's default was prevented, so the browser itself follows
  // none of these links. The detail of 0 makes the click count as one from the keyboard.
  expect(fireEvent.click(link, { detail: 0 })).toBe(false);
  // Where nothing may open, there is no last call, as earlier ones were cleared, and the chain
  // gives undefined.
  expect(goTo.mock.lastCall?.[0]).toBe(opened);
  expect(track.mock.lastCall?.[1]).toMatchObject({
    eventType: 'keyboard',
    searchResultPositionInCategory: 2,
    searchResultPositionInTotal: 7,
    searchTermLength: 3,
  });
});
