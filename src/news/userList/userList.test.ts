/*
 * Runs the user list against a fake server that cuts its pages out of 45 people. Most tests fill a
 * bare element through fillUserList and look at its rows, its classes and the requests; the last
 * one goes through userList and its dialog. The element and the toast spy are set up afresh before
 * each test.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import type { Reaction } from '../../core/records/reaction';
import { fakeServer } from '../../core/requests/fakeServer';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import '../../toolkit/dialog/Dialog';
import { fillUserList, type UserListOptions } from './fillUserList';
import { userList } from './userList';

/**
 * The person at index 3 has no user, like a deleted account, and the names hold tags to show that
 * they end up as text.
 */
const likers: Reaction[] = Array.from({ length: 45 }, (_, index) =>
  index === 3 ? {} : { user: { id: `u${index}`, firstName: `<i>${index}</i>` } },
);
const toast = vi.fn();
let list: HTMLElement;

const answerPage = ({ url }: { url: URL | string }) => {
  const query = new URL(url).searchParams;
  // Both numbers are read back from the address, so a wrong offset would show up as missing or
  // repeated people.
  const [offset, limit] = ['offset', 'limit'].map((name) => Number(query.get(name)));
  return { body: { data: likers.slice(offset, offset + limit), total: likers.length } };
};
const fill = (options: Partial<UserListOptions> = {}) => {
  const end = fillUserList({ kind: 'likes', id: 'p1', list, ...options });
  // The list is ended after the test even if the test has ended it already, so ending it twice
  // must do no harm.
  onTestFinished(end);
  return end;
};

beforeEach(() => {
  document.body.replaceChildren();
  list = document.body.appendChild(document.createElement('div'));
  list.style.overflowY = 'auto';
  toast.mockClear();
  setGrowlAdapter({ show: toast });
});

test('pages follow each other while the list leaves room, and each person comes once', async () => {
  const server = fakeServer(answerPage);
  fill();
  await vi.waitFor(() => expect(list.querySelectorAll('.user-list-item')).toHaveLength(45));
  // With 20 to a page, 45 people take three requests: 20, 20 and the last 5.
  expect(server.requests.map(({ path }) => path)).toEqual(
    [0, 20, 40].map((offset) => `/api/posts/p1/likes?limit=20&offset=${offset}`),
  );
  expect(list.classList).not.toContain('more');
  expect(list.querySelector('i')).toBeNull();
  // One row fewer than there are people, as the one without a user is a span.
  expect(list.querySelectorAll('a')).toHaveLength(44);
  expect(list.children[3].tagName).toBe('SPAN');
});

test('a list that fills its place waits until it is scrolled to its end', async () => {
  const server = fakeServer(answerPage);
  // With 900 of content and 300 in view, the end is reached at a scrollTop of 600, which is what
  // the test sets later.
  Object.defineProperties(list, { scrollHeight: { value: 900 }, clientHeight: { value: 300 } });
  fill();
  await vi.waitFor(() => expect(list.classList).toContain('more'));
  // The pause gives an unwanted second request time to happen before the requests are counted.
  await new Promise((resolve) => setTimeout(resolve, 200));
  expect(server.requests).toHaveLength(1);
  list.scrollTop = 600;
  list.dispatchEvent(new Event('scroll'));
  await vi.waitFor(() => expect(list.querySelectorAll('.user-list-item')).toHaveLength(40));
});

// The second answer succeeds but carries no data, and has to end in the same way as an error from
// the server.
test.each([{ status: 500, body: { type: 'Oops' } }, { body: {} }])(
  'a failure takes the place of the list: %o',
  async (answer) => {
    fakeServer(() => answer);
    fill({ kind: 'acknowledges' });
    await vi.waitFor(() => expect(list.querySelector('.blank-slate')).not.toBeNull());
    expect(toast).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(answer.body), { type: 'error' });
  },
);

test('closing a list that still loads is no failure', async () => {
  fakeServer(answerPage);
  // The list is ended right after it was started, before an answer can arrive.
  fill()();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect([list.children.length, toast.mock.calls.length]).toEqual([0, 0]);
});

test('of two lists that are asked for in a row, only the second one stays open', async () => {
  fakeServer(answerPage);
  vi.spyOn(window, 'scrollTo').mockReturnValue();
  await userList.show({ postID: 'p1', type: 'likes' });
  await userList.show({ postID: 'p2', type: 'likes' });
  const dialogs = document.querySelectorAll('.dialog');
  expect(dialogs).toHaveLength(1);
  await vi.waitFor(() => expect(dialogs[0].querySelectorAll('.user-list-item')).not.toHaveLength(0));
});
