/*
 * Renders the query hooks with spies in place of the requests and checks what the hooks return,
 * how often they ask, and what reaches the shared store. First pages come from a spied `postsApi`,
 * later ones from a spied `linkStore`, as in `usePagedQuery`. The tests with `wrapper` get a new
 * query client per test, while the last one renders without it and so falls back to the shared
 * client. `AppStore` isn't reset between tests.
 */
import { focusManager, QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import type { PagedList } from '../../core/records/paging';
import type { Post } from '../../core/records/post';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { AppStore } from '../../core/store/AppStore';
import { selectInstallation } from '../../core/store/installationSlice';
import { selectPost } from '../../core/store/postSlice';
import { useChannelPostsQuery } from './postLists';
import { useCommentQuery } from './useCommentQuery';
import { usePostQuery } from './usePostQuery';
import { useUserCommentsQuery } from './useUserCommentsQuery';

const next = { href: '/next', method: 'GET' };
const post = (id: string) => ({ id, channel: { id: 'c' } }) as Post;
/**
 * Later pages are fetched by following a link through `linkStore`, so a spy on `postsApi` would
 * miss them. The page resolves for each call unless a test puts a rejection in front.
 */
const nextPage = (page: PagedList<unknown>) =>
  vi.spyOn(linkStore, 'performActionPromise').mockResolvedValue(page);

let wrapper: (props: { children: ReactNode }) => ReactNode;
// A new client keeps one test's cached posts from answering the next test's queries, which reuse
// keys such as 'p' and 'c'. Without retries a failure reaches the test at once.
beforeEach(() => {
  const queryClient = new QueryClient({ defaultOptions: { queries: { retry: false } } });
  wrapper = ({ children }) => <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
});
afterEach(() => {
  vi.restoreAllMocks();
});

test('posts and their channels are in the shared store; two views cause one request, and no id causes none', async () => {
  const load = vi.spyOn(postsApi, 'getPost').mockImplementation(async (id) => post(id));
  // The first two hooks share a key and so a request. The third gets the empty default id, which
  // disables its query; a call from it would break the count of one below.
  const { result } = renderHook(() => [usePostQuery('p'), usePostQuery('p'), usePostQuery()], { wrapper });
  await waitFor(() => expect(result.current[1].data).toEqual(post('p')));
  expect(load).toHaveBeenCalledOnce();
  expect(selectPost(AppStore.getState(), 'p')).toBeTruthy();
  expect(selectInstallation(AppStore.getState(), 'c')).toBeTruthy();
});

test('the page of a post asks for it whenever it opens, but not when its reader returns to the window', async () => {
  const load = vi.spyOn(postsApi, 'getPost').mockImplementation(async (id) => post(id));
  // Both visits use the same client, so at the second one the post is cached and still fresh. It
  // is 'always' that makes the second request; with the default the count would stay at one.
  for (const visit of [1, 2]) {
    const { unmount } = renderHook(() => usePostQuery('p', 'always'), { wrapper });
    await waitFor(() => expect(load).toHaveBeenCalledTimes(visit));
    // Losing and regaining focus makes the client refetch stale queries, but this post is younger
    // than `STALE_TIME`.
    await act(async () => [false, true].forEach((isFocused) => void focusManager.setFocused(isFocused)));
    unmount();
  }
  // The focus manager is shared by the whole module, so the override has to go before other tests
  // run.
  focusManager.setFocused(undefined);
  expect(load).toHaveBeenCalledTimes(2);
});

test('a reader who goes on scrolling waits for one request, and the last page ends the list', async () => {
  vi.spyOn(postsApi, 'getChannelPosts').mockResolvedValue({ data: [post('a')], total: 2, links: { next } });
  const follow = nextPage({ data: [post('b')], total: 2 });
  const { result } = renderHook(() => useChannelPostsQuery('c', 10, 0), { wrapper });
  await waitFor(() => expect(result.current.canFetchMore).toBe(true));
  const { fetchMore } = result.current;
  // The second call gets the pending promise of the first. Both resolve to false because the page
  // that arrives has no next link.
  expect(await act(() => Promise.all([fetchMore(), fetchMore()]))).toEqual([false, false]);
  // By now the pending promise is cleared, so this call does reach the query, which finds no next
  // page and sends nothing.
  await act(fetchMore);
  expect(follow).toHaveBeenCalledOnce();
  await waitFor(() =>
    expect(result.current.data?.flatMap(({ data }) => data)).toEqual([post('a'), post('b')]),
  );
});

test('a page that fails is reported and can be asked for again', async () => {
  vi.spyOn(postsApi, 'getChannelPosts').mockResolvedValue({ data: [post('a')], total: 2, links: { next } });
  // The rejection is used up by the first call; the second gets the resolved page.
  const follow = nextPage({ data: [post('b')], total: 2 }).mockRejectedValueOnce(new Error('no'));
  const { result } = renderHook(() => useChannelPostsQuery('c', 10, 0), { wrapper });
  await waitFor(() => expect(result.current.canFetchMore).toBe(true));
  await act(() => expect(result.current.fetchMore()).rejects.toThrow('no'));
  // The failed promise was cleared when it settled, so this starts a new request instead of
  // returning the old failure.
  expect(await act(result.current.fetchMore)).toBe(false);
  expect(follow).toHaveBeenCalledTimes(2);
});

test('comments of a user’s list need no request of their own, whatever page brought them', async () => {
  const comment = (id: string) => ({ id, text: id }) as Comment;
  vi.spyOn(postsApi, 'getUserComments').mockResolvedValue({
    data: [comment('a')],
    total: 2,
    links: { next },
  });
  nextPage({ data: [comment('b')], total: 2 });
  const load = vi.spyOn(postsApi, 'getComment');
  const list = renderHook(() => useUserCommentsQuery('ada'), { wrapper });
  await waitFor(() => expect(list.result.current.data).toHaveLength(1));
  await act(list.result.current.fetchMore);
  // 'a' came with the first page and 'b' with the followed link; `onPage` stored both under their
  // single-comment keys. The data is there at the first rendering, so nothing is awaited.
  for (const id of ['a', 'b']) {
    expect(renderHook(() => useCommentQuery(id), { wrapper }).result.current.data).toEqual(comment(id));
  }
  expect(load).not.toHaveBeenCalled();
});

test('an empty page is the last one, whatever it links to', async () => {
  vi.spyOn(postsApi, 'getChannelPosts').mockResolvedValue({ data: [], total: 2, links: { next } });
  const { result } = renderHook(() => useChannelPostsQuery('c', 10, 0), { wrapper });
  await waitFor(() => expect(result.current.isLoading).toBe(false));
  expect(result.current.canFetchMore).toBe(false);
});

test('views outside of routed pages share what is loaded, and a failure is tried again', async () => {
  // The clock must be faked before the hooks render, so that the wait before the retry runs on it.
  // Advancing 1500 ms covers that wait.
  vi.useFakeTimers();
  const load = vi.spyOn(postsApi, 'getPost').mockImplementation(async (id) => post(id));
  load.mockRejectedValueOnce(new Error('no'));
  const views = [renderHook(() => usePostQuery('shared')), renderHook(() => usePostQuery('shared'))];
  await act(() => vi.advanceTimersByTimeAsync(1500));
  expect(views.map(({ result }) => result.current.data)).toEqual([post('shared'), post('shared')]);
  // One failed request and one retry, each shared by both views.
  expect(load).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});
