/*
 * Tests when the shared postPage gives up its post, and that disposing of the classic page leaves
 * it alone. Both tests use the same postPage object, so its state carries over from one row to the
 * next.
 */
import { expect, test, vi } from 'vitest';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Post } from '../../core/records/post';
import { postPage } from './postPage';

/**
 * Replaced by a stub, so the calls are recorded but no list is really loaded.
 */
const refreshList = vi.spyOn(navigationMgr, 'refreshTopMostPage').mockReturnValue();

test.each<{ was: string; published: string | null; rights: string[]; leaves: boolean }>([
  { was: 'published', published: null, rights: ['MODIFY'], leaves: true },
  { was: 'published', published: 'today', rights: [], leaves: false },
  { was: 'a draft', published: null, rights: ['MODIFY'], leaves: false },
  { was: 'a draft', published: null, rights: [], leaves: true },
])('a post that was $was leaves its page when its reader can no longer see it: %o', (change) => {
  // The spy is shared by all rows and would still hold the calls of the row before.
  refreshList.mockClear();
  // Gives each row an id of its own, so no row meets a record that an earlier one saved in the
  // cache.
  const id = JSON.stringify(change);
  const post: Post = { id, published: change.was === 'published' ? 'yesterday' : null };
  postPage.post = cacheMgr.savePost(post);
  postPage.refresh({ id, published: change.published, rights: change.rights });
  // Flattened, the calls give the page ids in the order in which refreshLists goes through them.
  expect(refreshList.mock.calls.flat()).toEqual(change.leaves ? ['feed', 'archive'] : []);
});

test('a collection that is opened from a post leaves the page of the post below it', async () => {
  const widget = postPage.getWidget() as HTMLElement;
  document.body.append(widget);
  const { classicPostPage } = await import('../classic/post/classicPostPage');
  // Disposed of without having shown anything here, which must not take the other page's widget
  // out of the document.
  classicPostPage.dispose();
  expect(widget.isConnected).toBe(true);
});
