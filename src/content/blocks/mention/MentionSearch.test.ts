/*
 * Checks when typed text makes `MentionSearch` ask the server, whom it then lists, and which keys
 * it uses. Time is faked and a fake server records the requests, so the tests can count questions
 * as well as people. The variables below are set anew before each test; `chosen` collects what the
 * search reports when somebody is taken.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { HypermediaLink } from '../../../core/links/HypermediaLink';
import type { User } from '../../../core/records/user';
import { fakeServer } from '../../../core/requests/fakeServer';
import { MentionSearch } from './MentionSearch';

const anna: User = { id: 'u1', firstName: 'Anna', lastName: 'Müller', location: 'Kassel' };
let search: MentionSearch;
let chosen: string[];
let server: ReturnType<typeof fakeServer>;
const asked = () => server.requests.map(({ path }) => new URLSearchParams(path.split('?')[1]).get('query'));

beforeEach(() => {
  // The search waits with `setTimeout` before it asks; faked time lets that wait pass at once.
  vi.useFakeTimers();
  chosen = [];
  server = fakeServer(({ url }) => {
    // Somebody is found while the query is a beginning of this text: "anna m" is, "anna as" is
    // not. The two people differ in id and place, so a typed place can tell them apart.
    const isKnown = 'anna müller kassel'.startsWith(
      new URL(url).searchParams.get('query')?.toLowerCase() ?? '',
    );
    return { body: { data: isKnown ? [anna, { ...anna, id: 'u2', location: 'Ostrava' }] : [] } };
  });
  search = new MentionSearch(vi.fn(), (user, begun) => chosen.push(user.id, begun));
  search.link = new HypermediaLink('accessors', { href: 'https://a.example/accessors' });
});
afterEach(() => vi.useRealTimers());

/** Types the end of a text, key by key. */
async function type(text: string, before = '', labels?: string[]) {
  // Keys come 100 ms apart, less than the pause of 300 ms, so a changed query restarts the wait.
  // The 500 ms at the end let the last question go out and be answered.
  for (let end = 1; end <= text.length; end++) {
    search.follow(before + text.slice(0, end), labels);
    await vi.advanceTimersByTimeAsync(100);
  }
  await vi.advanceTimersByTimeAsync(500);
}
const press = (key: string, more: KeyboardEventInit = {}) =>
  search.press(new KeyboardEvent('keydown', { key, ...more }));

// Four words may still be a name, a fifth ends it: "come" is asked for, "come over" is not. A
// Latin letter or a slash right before the at sign makes it part of an address, but Chinese
// characters there do not.
test.each([
  ['Hi @Anna Müller', 'Anna Müller'],
  ['@Anna van der Berg', 'Anna van der Berg'],
  ['(@Marie-Claire O’Brien', 'Marie-Claire O’Brien'],
  ['@प्रिया शर्मा', 'प्रिया शर्मा'],
  ['@أحمد الخطيب', 'أحمد الخطيب'],
  ['谢谢@王伟', '王伟'],
  ['＠ジョン・スミス', 'ジョン スミス'],
  ['@Anna can you come', 'Anna can you come'],
  ['@Anna can you come over', undefined],
  ['ada@kesmo', undefined],
  ['https://a.example/@ada', undefined],
])('after “%s” people are asked for as “%s”', async (text, query) => {
  search.follow(text);
  await vi.advanceTimersByTimeAsync(500);
  expect(asked()).toEqual(query ? [query] : []);
});

test('a name that is typed without a pause takes one question, and words that nobody is called none', async () => {
  await type('@Anna');
  expect(search.people).toHaveLength(2);
  await type(' Müller Kas', '@Anna');
  expect(search.people).toEqual([anna]);
  // Going back brings the second person back without a question, as the search filters the last
  // answer and not the list it shows.
  search.follow('@Anna Müller');
  expect(search.people).toHaveLength(2);
  // It stands within "Kassel", and Enter would put a name in its place.
  await type(' as', '@Anna');
  expect(search.people).toEqual([]);
  await type(' promised', '@Anna as');
  // "Anna as" found nobody, so the words after it cannot find anybody either and are not asked
  // for.
  expect(asked()).toEqual(['Anna', 'Anna as']);
});

test('the list stays closed behind a chosen name and where it was given up, and opens for a namesake', async () => {
  await type('@Anna M');
  // Enter that ends a composition belongs to the input method, so the list must leave it alone.
  expect(press('Enter', { isComposing: true })).toBe(false);
  press('ArrowDown');
  expect(press('Enter')).toBe(true);
  expect(chosen).toEqual(['u2', '@Anna M']);
  const labels = ['@Anna Müller'];
  // These go on after a chosen label with a blank, a comma and an apostrophe; none is a letter
  // that would make it another name.
  for (const text of [' Kas', ', Anna', '’s']) {
    await type(text, '@Anna Müller', labels);
    expect(search.people).toEqual([]);
  }
  // Typed from its first letter, the same name is a new beginning: the search is already open when
  // the text equals the label.
  await type('@Anna Müller', '', labels);
  expect(search.people).toHaveLength(2);
  press('Escape');
  await type(' K', '@Anna Müller');
  expect(search.people).toEqual([]);
  // The new at sign ends the search that was given up, so the name after it opens the list again.
  await type('@A', '@Anna Müller K ');
  expect(search.people).toHaveLength(2);
});
