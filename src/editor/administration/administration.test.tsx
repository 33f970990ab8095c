/*
 * Checks the administration tools of the editor: the CSV list of users, the calendar's earliest
 * day, the key figures, the import of pages, and publishing, moving and copying posts. Plain
 * functions and classes are called directly, while the form and the dialogs are driven through
 * events in the document. Answers come from `fakeServer` or from spies on `api`, so a test decides
 * when a call ends and whether it fails.
 */
import { fireEvent, render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import type { Channel, Post } from '../../core/records/post';
import { fakeServer } from '../../core/requests/fakeServer';
import { authMgr } from '../../core/session/authMgr';
import { spaceMgr } from '../spaces/SpaceMgr';
import { Calendar } from './Calendar';
import { EmbedData } from './EmbedData';
import { createCopy, movePosts } from './movePosts';
import { NewsImportForm } from './NewsImport';
import { publishPosts } from './publishPosts';
import { getKeyFigures } from './ToolbarStatistics';
import { UserCSVGenerator } from './UserCSVGenerator';

// Restoring has to come first, since it would also undo the stub for `scrollTo`. Without it, a spy
// on a shared object such as `api` would reach into the next test.
beforeEach(() => {
  vi.restoreAllMocks();
  vi.spyOn(window, 'scrollTo').mockReturnValue();
});

test('a list of users keeps its columns, and no name runs in a spreadsheet', () => {
  vi.spyOn(authMgr, 'getSortedBranchProfileFields').mockReturnValue([
    { slug: 'lastName' },
    { slug: 'phoneNumber' },
    { slug: 'avatar' },
  ] as ReturnType<typeof authMgr.getSortedBranchProfileFields>);
  const generator = new UserCSVGenerator({ renderUserTags: true, renderRecoveryCodeExpiration: true });
  const text = generator.getCSV([
    {
      id: '1',
      profile: { lastName: '=HYPERLINK("https://evil.example")', phoneNumber: '+49 561 (0) 123' },
      tags: ['kassel', 'profile:x'],
      recoveryCode: { plain: 'x', expires: '-1' },
    },
    {
      id: '2',
      profile: { lastName: "O'Hara\r\nOkafor", avatar: { original: { url: '/a.jpg' } } },
      tags: ['kassel'],
    },
  ]);
  // Splitting at line breaks gives one entry per user only because the break within the second
  // name has become two spaces.
  const [titles, ...rows] = (text ?? '').trimEnd().split('\n');
  expect(titles.split(',').at(-2)).toMatch(/kassel$/);
  // The apostrophe makes a spreadsheet take the formula as text, and quotes within a value are
  // doubled as CSV demands. The phone number keeps its plus without an apostrophe. Missing values
  // still take up a cell, so both rows have seven and stay in line with the titles.
  expect(rows).toEqual([
    `"'=HYPERLINK(""https://evil.example"")",+49 561 (0) 123,,,,true,`,
    `"O'Hara  Okafor",,,,,true,/a.jpg`,
  ]);
  // The byte order mark in front lets spreadsheet programs recognise the text as UTF-8.
  expect(generator.getLink('a')).toBe('data:text/csv;charset=utf-8,\uFEFFa');
  expect(generator.getLink([])).toBe('');
});

test('a choice before the earliest day moves there', () => {
  const onSelect = vi.fn();
  const calendar = new Calendar({ date: '2027-03-05T12:00', onSelect });
  calendar.updateMinDate(new Date(2027, 2, 1));
  expect(onSelect).not.toHaveBeenCalled();
  // Months count from zero, so 2 is March. A minimum at 9:00 on the chosen day itself already
  // reports the 5th, although the choice was given as 12:00; the minimum on the 8th then moves it
  // on.
  calendar.updateMinDate(new Date(2027, 2, 5, 9));
  calendar.updateMinDate(new Date(2027, 2, 8));
  expect(onSelect.mock.calls.map(([day]) => day.getDate())).toEqual([5, 8]);
  expect(calendar.getDate()).toEqual(new Date(2027, 2, 8));
});

test('reach is the share of those who can see the channel', () => {
  const post = { id: 'p', likes: { total: 4 }, likingAllowed: true, likingEnabled: true } as Post;
  const stats = { registeredVisits: 30, registeredVisitors: 25 };
  // 25 viewers of 40 possible ones are 62.5 percent, which is rounded to 63.
  expect(getKeyFigures(post, stats, 40).map(({ name, count }) => `${name} ${count}`)).toEqual([
    'views 30',
    'viewers 25',
    'reach.potential 40',
    'reach 63',
    'likes 4',
  ]);
  // With nobody who could see the channel, the share is 0 and not the result of a division by
  // zero.
  expect(getKeyFigures(post, stats, 0).find(({ name }) => name === 'reach')?.count).toBe(0);
});

test('the import shows the page whose address stands in the field, and says when there is none', async () => {
  let answerFirst = () => {};
  // The executor runs at once, so `answerFirst` is the real resolver before any request is made.
  const first = new Promise<void>((resolve) => {
    answerFirst = resolve;
  });
  fakeServer(async (request) => {
    const url = String(request.url);
    if (url.includes('slow')) await first;
    return url.includes('bad')
      ? { body: { type: 'error' } }
      : { body: { title: url.includes('slow') ? 'Old' : 'New & bold' } };
  });
  const updateSubmitButton = vi.fn();
  const onUpdate = vi.fn<(extract: EmbedData) => void>();
  const form = render(
    <NewsImportForm skipDebounce onUpdate={onUpdate} updateSubmitButton={updateSubmitButton} />,
  );
  const type = (value: string) => fireEvent.change(form.getByRole('textbox'), { target: { value } });
  type('https://slow.example/a');
  // The pause lets the request for the slow page start before the next address replaces it.
  await new Promise((resolve) => setTimeout(resolve, 10));
  type('https://fast.example/b');
  await form.findByText('New & bold');
  expect(onUpdate.mock.lastCall?.[0].toPost().source.name).toBe('New & bold');
  // The slow answer now arrives after the fast one. It belongs to an address that is no longer in
  // the field, so it must not replace what is shown.
  answerFirst();
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(form.queryByText('Old')).toBeNull();
  expect(updateSubmitButton).toHaveBeenLastCalledWith(true);
  type('https://bad.example');
  await vi.waitFor(() => expect(updateSubmitButton).toHaveBeenLastCalledWith(false));
});

test('an imported page brings its words, and no widget or block that could be hidden in it', () => {
  const widget =
    '<p data-widget-src="internal://corvane.content.widgets.ExternalScript">Soup <b>today</b></p>';
  const content = `${widget}<accordion-block><i>Open</i></accordion-block><img src="/a.png">`;
  const { contents } = new EmbedData({ content } as ConstructorParameters<typeof EmbedData>[0]).toPost();
  // The paragraph loses its widget attribute but keeps its text, the unknown element gives way to
  // its children, and the image stays.
  expect(contents.content).toBe('<p>Soup <b>today</b></p><i>Open</i><img src="/a.png">');
});

test('another try after a partial failure is for the posts that failed', async () => {
  // An end in the past, so publishing has to clear it; the expected change therefore holds
  // `unpublished: null`.
  const ended = '2026-01-01T08:00:00.000Z';
  const posts = ['a', 'b', 'c'].map((id) => ({ id, published: null, unpublished: ended }) as unknown as Post);
  const asked: string[] = [];
  let fails = true;
  const update = vi.spyOn(api, 'updateArticle').mockImplementation((id) => {
    asked.push(id);
    const call = new PendingCall<Post>();
    return id === 'b' && fails ? call.reject({ message: 'No' }) : call.resolve({ id } as Post);
  });
  const onDone = vi.fn();
  publishPosts(posts, { id: 'news', notificationChannelsAllowed: ['email'] } as Channel, onDone);
  const confirm = () => fireEvent.click(document.querySelector('.ok-button') as HTMLElement);
  confirm();
  await vi.waitFor(() => expect(asked).toEqual(['a', 'b', 'c']));
  expect(update.mock.lastCall?.[1]).toEqual({
    published: true,
    notificationChannels: 'email',
    unpublished: null,
  });
  // The button is locked while calls are running, and a click before its release would not start
  // the second try.
  await vi.waitFor(() => expect(document.querySelector('.ok-button')?.hasAttribute('disabled')).toBe(false));
  fails = false;
  confirm();
  await vi.waitFor(() => expect(onDone).toHaveBeenCalledOnce());
  // The first round asks for all three, the second for `b` alone, as `a` and `c` have succeeded.
  expect(asked).toEqual(['a', 'b', 'c', 'b']);
});

test('a post moves only to another channel for the same kind of posts', async () => {
  const channel = (id: string, contentType: string): Installation => ({
    id,
    pluginID: 'news',
    contentType,
    config: { localization: { en_US: { title: id } } },
  });
  vi.spyOn(spaceMgr, 'start').mockResolvedValue();
  const channels = [channel('company', 'articles'), channel('tools', 'updates')];
  // The spy hands out the same array at each call, so the channel pushed later shows up in the
  // second dialog.
  vi.spyOn(spaceMgr, 'getInstallations').mockImplementation(async () => ({ data: channels }));
  const update = vi.spyOn(api, 'updateArticle').mockReturnValue(new PendingCall<Post>().resolve());
  vi.spyOn(navigationMgr, 'goTo').mockReturnValue();
  const open = async () => {
    movePosts([{ id: 'p' }], channels[0]);
    const dialog = await vi.waitFor(() => {
      // A dialog that was cancelled may still be in the document while it closes, hence the last
      // one that isn't closing.
      const found = [...document.querySelectorAll<HTMLElement>('.dialog:not(.closing)')].at(-1);
      expect(found?.querySelector('select')).not.toBeNull();
      return found as HTMLElement;
    });
    return { dialog, ok: dialog.querySelector('.ok-button') as HTMLButtonElement };
  };
  const nowhere = await open();
  // The only other channel holds `updates` and not `articles`, so there is nothing to choose.
  expect([nowhere.ok.disabled, nowhere.dialog.querySelector('select')?.disabled]).toEqual([true, true]);
  fireEvent.click(nowhere.dialog.querySelector('.cancel-button') as HTMLElement);

  channels.push(channel('people', 'articles'));
  const { ok } = await open();
  // No option is picked by hand: the single fitting channel is chosen from the start.
  fireEvent.click(ok);
  await vi.waitFor(() => expect(update).toHaveBeenCalledExactlyOnceWith('p', { channelID: 'people' }));
});

test('a copy never leads visitors to a post that they may not see', () => {
  const channel = { id: 'n', contentType: 'articles' } as Installation;
  const post = (address: string) =>
    ({ id: 'p', sharingEnabled: true, sharingURLs: { default: address } }) as unknown as Post;
  const hidden = { visibleInPublicArea: false };
  // The address contains `article/p`, the post's own. A hidden target switches sharing off, an
  // unspecified one only empties the address, and a foreign address survives even with a hidden
  // target.
  expect(createCopy(post('/openlink/article/p'), channel, hidden)).toMatchObject({ sharingEnabled: false });
  expect(createCopy(post('/openlink/article/p'), channel).sharingURLs).toEqual({ default: '' });
  expect(createCopy(post('https://kesmo.example'), channel, hidden).sharingURLs).toEqual({
    default: 'https://kesmo.example',
  });
});
