/*
 * Drives a CommentsRenderer in a simulated browser page and reads the outcome from the elements it
 * has drawn. The tests play the owner of the list: they hand it pages through `render`, while
 * requests that the list makes itself go to a fake server. The list renders synchronously, so
 * expectations can follow a `render` directly, whereas whatever depends on a request is awaited
 * with `vi.waitFor`. Page and session storage are emptied before each test, but the reader stays
 * the same throughout.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Deferred } from '../../../core/deferred/Deferred';
import type { Comment } from '../../../core/records/comment';
import type { SessionUser } from '../../../core/records/user';
import { fakeServer } from '../../../core/requests/fakeServer';
import { authMgr } from '../../../core/session/authMgr';
import '../../../toolkit/dialog/Dialog';
import { CommentsRenderer } from './CommentsRenderer';
import type { CommentListOptions } from './CommentsRendererOptions';

/**
 * The id equals the one that `getUserId` returns below, so comments with this author count as the
 * reader's own.
 */
const user = { id: 'me', firstName: 'Ada' } as SessionUser;
vi.spyOn(authMgr, 'getUser').mockReturnValue(user);
vi.spyOn(authMgr, 'getUserId').mockReturnValue('me');
vi.spyOn(window, 'scrollTo').mockReturnValue();
// jsdom lacks both.
vi.stubGlobal('CSS', { escape: String });
Element.prototype.scrollIntoView = vi.fn();
beforeEach(() => {
  // The tests don't dispose of their lists, and `find` takes the first match in the whole
  // document, so a list left over would be found instead of the new one.
  document.body.replaceChildren();
  // Who comes back to a page finds as many comments as they had loaded.
  sessionStorage.clear();
});

const comment = (id: string, more: Partial<Comment> = {}): Comment => ({
  id,
  text: id,
  created: '',
  ...more,
});
/**
 * The total is given apart from the ids, so a page can announce more than it holds: `page('c5 c4
 * c3', 5)` has three comments of five.
 */
const page = (ids: string, total: number) => ({ data: ids.split(' ').map((id) => comment(id)), total });

function show(options: CommentListOptions = {}): CommentsRenderer {
  const list = new CommentsRenderer({
    parent: document.body,
    sort: 'ASC',
    parentID: 'post',
    rights: ['CREATE'],
    showComposeForm: true,
    showLoadMoreButton: true,
    useSynchronousRendering: true,
    ...options,
  });
  // This begins a new thread from the options as they are now, so a page rendered earlier would be
  // lost, and before it there is no form to write in.
  list.prepare();
  return list;
}

/**
 * Replies are included, in document order. As the text of a comment is its id by default, the
 * result reads like a list of ids; without comments it is an empty string.
 */
const shown = () =>
  [...document.querySelectorAll('.comment-content')].map((text) => text.textContent).join(' ');
/**
 * The cast hides that nothing may be found: some tests expect the null.
 */
const find = (selector: string) => document.querySelector(selector) as HTMLElement;

function write(text: string): void {
  (find('textarea') as HTMLTextAreaElement).value = text;
  // React listens at the root of the components, so the event has to bubble to get there. No input
  // event comes before it; the text stands only in the field.
  find('form').dispatchEvent(new SubmitEvent('submit', { bubbles: true, cancelable: true }));
}

test.each([
  ['ASC', 'c1 c2 c3 c4 c5'],
  ['DESC', 'c5 c4 c3 c2 c1'],
] as const)('pages come with the newest comment first and are read in the order %s', (sort, order) => {
  const list = show({ sort });
  expect(list.hasMore()).toBe(false);
  list.render(page('c5 c4 c3', 5));
  expect([list.getOffset(), list.hasMore()]).toEqual([3, true]);
  // c3 comes a second time, as when pages overlap. It must be shown once, and with c1 the five are
  // complete.
  list.render(page('c3 c2 c1', 5));
  expect([shown(), list.hasMore()]).toEqual([order, false]);
});

test.each([
  ['ASC', 'c1 c2 c3 c4 c5 c6 c7'],
  ['DESC', 'c7 c6 c5 c4 c3 c2 c1'],
] as const)('what others have written meanwhile stands at its place in the order %s', (sort, order) => {
  const list = show({ sort });
  // The first page leaves gaps on purpose: the second one brings c7 before it, c5 and c4 into its
  // middle and c1 after it, so adding at one end would give a wrong order.
  list.render(page('c6 c3 c2', 4));
  list.render(page('c7 c6 c5 c4 c3 c2 c1', 7));
  expect(shown()).toBe(order);
});

test('comments that the server has not counted are all there are', () => {
  const list = show();
  list.render({ data: [comment('c2'), comment('c1')] });
  expect([shown(), list.hasMore()]).toEqual(['c1 c2', false]);
});

test.each([
  { reader: 'waits', focused: '.comment', wait: () => {} },
  { reader: 'begins to write', focused: 'textarea', wait: () => find('textarea').focus() },
])('the focus goes on to the older comments while the reader $reader: $focused', ({ focused, wait }) => {
  // With a function here, a click on the button loads nothing by itself; the test delivers the
  // next page.
  const list = show({ showLoadMoreButton: () => {} });
  list.render(page('c3 c2', 3));
  find('.load-more').focus();
  find('.load-more').click();
  // Runs between click and page, when the focused button is out of sight. A reader who does
  // nothing lands on c1, the first comment in ascending order; one who is writing must keep the
  // field.
  wait();
  list.render(page('c1', 3));
  expect(document.activeElement).toBe(find(focused));
});

test('a comment written while the first page is on its way leaves no gap before the next one', async () => {
  fakeServer(() => ({ body: comment('new') }));
  const list = show();
  write('new');
  await vi.waitFor(() => expect(shown()).toBe('new'));
  list.render(page('new c4 c3', 5));
  // The page contains the written comment too. It counts once, so the next page starts at 3 and
  // not at 4, which would skip a comment.
  expect([shown(), list.getOffset()]).toEqual(['c3 c4 new', 3]);
});

test('the older comments can be asked for again, also after somebody has written one meanwhile', async () => {
  fakeServer(() => ({ body: comment('new') }));
  const list = show({ showLoadMoreButton: () => {} });
  write('new');
  await vi.waitFor(() => expect(shown()).toBe('new'));
  // No page has arrived yet, so there is still something to load, although one comment is already
  // shown.
  list.onError({ type: 'Oops' });
  expect(find('.load-more').style.display).toBe('');
});

test('a text that was begun is there again after its post was left, and gone once it is sent', async () => {
  fakeServer(() => ({ body: comment('new') }));
  const field = () => find('textarea') as HTMLTextAreaElement;
  const list = show();
  // The characters would show if the draft were escaped or read as markup on its way.
  field().value = 'R&D <3';
  // The first round goes to another post, whose field must be empty; the second comes back and
  // finds the draft.
  for (const parentID of ['other', 'post']) {
    list.empty();
    expect(field()).toBeNull();
    // Has to precede `prepare`, which takes the id over into the new thread.
    list.setParentID(parentID);
    list.prepare();
    await vi.waitFor(() => expect(field().value).toBe(parentID === 'post' ? 'R&D <3' : ''));
  }
  write(field().value);
  await vi.waitFor(() => expect([shown(), field().value]).toEqual(['new', '']));
});

test('a comment sent before its post was left counts for that post and stands under no other', async () => {
  // Holds the server's answer back until the list has moved on to the other post.
  const answer = new Deferred<{ body: Comment }>();
  fakeServer(() => answer.then());
  const written = vi.fn();
  const list = show({ showComposeForm: written });
  write('late');
  list.empty();
  list.setParentID('other');
  list.prepare();
  answer.resolve({ body: comment('late') });
  await vi.waitFor(() => expect(written).toHaveBeenCalledExactlyOnceWith('post', comment('late')));
  expect(shown()).toBe('');
});

const links = (...names: string[]) =>
  Object.fromEntries(names.map((name) => [name, { href: `https://a.example/${name}` }]));
const mine = { author: user, rights: ['MODIFY'] };

test.each([
  ['of somebody else', { rights: ['MODIFY'], author: { id: 'you' } }, ''],
  ['of the reader', mine, 'can-edit'],
  [
    'of the reader, seen by an editor',
    { ...mine, links: links('unpublish', 'delete') },
    'can-edit can-unpublish can-delete',
  ],
  [
    'that is hidden',
    { ...mine, published: null, links: links('publish', 'delete') },
    'unpublished can-publish can-delete',
  ],
  ['that is hidden, by its links alone', { ...mine, links: links('publish') }, 'unpublished can-publish'],
])('a comment %s offers what the reader may do', (_, more, classes) => {
  show().render({ data: [comment('c1', more)], total: 1 });
  // Compares the whole attribute, so an action offered by mistake fails as well as a missing one.
  expect(find('.comment').className).toBe(`comment ${classes}`.trim());
  expect(Boolean(find('.comment-actions'))).toBe(classes !== '');
});

test('a reply to a hidden comment can only be deleted', () => {
  const reply = comment('reply', { ...mine, links: links('unpublish', 'delete') });
  const hidden = comment('c1', { published: null, comments: { data: [reply], total: 1 } });
  show().render({ data: [hidden], total: 1 });
  expect(find('.comment-replies .comment').className).toBe('comment can-delete');
});

test('once a comment is hidden, its replies can only be deleted', () => {
  const reply = comment('reply', { ...mine, published: 'today', links: links('unpublish', 'delete') });
  const answered = comment('c1', { published: 'today', comments: { data: [reply], total: 1 } });
  const list = show();
  list.render({ data: [answered], total: 1 });
  const read = () => find('.comment-replies .comment').className;
  expect(read()).toBe('comment can-edit can-unpublish can-delete');
  // The last argument replaces c1 instead of adding it. The reply's own record stays as it was;
  // only what it answers has changed.
  list.renderComment([{ ...answered, published: null }], 0, false, true);
  expect(read()).toBe('comment can-delete');
});

test('a reply is hidden by the link of that name, and counts for the post', async () => {
  // Both links are there, so the request shows whether the action picks its own.
  const reply = comment('reply', { published: 'today', links: links('publish', 'unpublish') });
  const server = fakeServer(() => ({ body: { ...reply, links: links('publish') } }));
  const unpublish = vi.fn();
  const answered = comment('c1', { comments: { data: [reply], total: 1 } });
  show({ showActions: { unpublish } }).render({ data: [answered], total: 1 });
  find('.comment-replies .comment-actions').click();
  await vi.waitFor(() => find('[select-item-id="unpublish"]').click());
  await vi.waitFor(() => expect(unpublish).toHaveBeenCalledExactlyOnceWith('post'));
  expect(server.requests.map(({ path }) => path)).toEqual(['/unpublish']);
  expect(find('.comment-replies .comment').classList).toContain('unpublished');
});

test('with a comment go its replies, of which the post counted those that readers can see', async () => {
  fakeServer(() => ({ body: {} }));
  const tellOwner = vi.fn();
  const list = show({ showActions: { delete: tellOwner } });
  // Three replies exist, but only two are loaded, one of them hidden. That leaves 3 - 1 = 2 that
  // readers could see, and with c1 itself the owner hears of three deletions.
  const replies = { data: [comment('r3'), comment('r2', { published: null })], total: 3 };
  list.render({ data: [comment('c1', { links: links('delete'), comments: replies })], total: 1 });
  // Twice, as by a double click: it opens one menu.
  find('.comment-actions').click();
  find('.comment-actions').click();
  await vi.waitFor(() => find('[select-item-id="delete"]').click());
  // A second menu from the second click would still be open here.
  expect(document.querySelectorAll('.comment-menu:not(.closing)')).toHaveLength(0);
  await vi.waitFor(() => find('.ok-button').click());
  await vi.waitFor(() => expect(find('.comment.deleted')).not.toBeNull());
  expect(tellOwner).toHaveBeenCalledTimes(3);
});

test('a comment is shown in the language of the reader and back, with the replies that were open', async () => {
  const more: Partial<Comment> = { entityType: 'comment', comments: { total: 1, data: [comment('reply')] } };
  const original = comment('Hallo', { ...more, links: links('translate') });
  const translated = { ...original, text: 'Hello', links: links('retranslate') };
  // Each answer carries the replies along, as the translated record is spread from the original.
  fakeServer(({ url }) => ({ body: new URL(url).pathname === '/translate' ? translated : original }));
  const toldOwner = vi.fn();
  show({ showActions: { translate: toldOwner } }).render({ data: [original], total: 1 });
  find('.action-translate').click();
  await vi.waitFor(() => expect(shown()).toBe('Hello reply'));
  expect(toldOwner).toHaveBeenCalledExactlyOnceWith('post');
  find('.action-retranslate').click();
  await vi.waitFor(() => expect(shown()).toBe('Hallo reply'));
});

test('somebody who has changed their name has the new one on their comments and answers, and nobody else has', () => {
  const [old, other] = ['Ada', 'Bo'].map((firstName) => ({ id: firstName, firstName }) as SessionUser);
  const replies = { data: [comment('r1', { author: old })], total: 1 };
  const list = show();
  list.render({
    data: [comment('c2', { author: other, comments: replies }), comment('c1', { author: old })],
    total: 2,
  });
  // The id is still the old one, "Ada"; by it the author's comments are found, among the replies
  // too.
  list.updateAuthor({ ...old, firstName: 'Eve' });
  const names = [...document.querySelectorAll<HTMLElement>('[data-author]')].map(
    ({ dataset }) => dataset.author,
  );
  // Ascending order puts c1 first, then c2 by the other author, then the reply to c2.
  expect(names).toEqual(['Eve', 'Bo', 'Eve']);
});
