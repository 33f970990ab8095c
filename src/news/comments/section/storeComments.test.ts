/*
 * Checks against the shared store how `StoreHost` corrects the totals of a post and of an answered
 * comment when comments are removed.
 */
import { expect, test } from 'vitest';
import type { Comment } from '../../../core/records/comment';
import { AppStore } from '../../../core/store/AppStore';
import { commentCacheBulk, selectComment } from '../../../core/store/commentSlice';
import { postUpdate, selectPost } from '../../../core/store/postSlice';
import { StoreHost } from './storeComments';

const host = new StoreHost(true);
const find = (id: string) => selectComment(AppStore.getState(), id);
const comment = (id: string, more: Partial<Comment>): Comment => ({
  id,
  text: id,
  created: 'today',
  published: 'today',
  rootID: 'post',
  parentID: 'post',
  parentType: 'post',
  ...more,
});

test('with a comment go the answers that readers could see, and what is answered late brings nothing back', () => {
  const first = comment('first', { comments: { total: 3 } });
  const answer = { parentID: 'first', parentType: 'comment' } as const;
  AppStore.dispatch(postUpdate({ id: 'post', comments: { total: 4 } }));
  AppStore.dispatch(
    commentCacheBulk([first, comment('hidden', { ...answer, published: null }), comment('seen', answer)]),
  );
  const count = () => selectPost(AppStore.getState(), 'post')?.comments?.total;

  // A published answer without replies counts as one: "first" goes from 3 to 2 and the post from 4
  // to 3.
  host.remove(comment('seen', answer));
  expect([find('first')?.comments?.total, count()]).toEqual([2, 3]);
  host.remove(find('first') as Comment);
  // Of the two answers left, one is hidden, so one visible answer and "first" itself go: 3 - 2 =
  // 1.
  expect(count()).toBe(1);
  // Stands for a like whose answer arrives after the removal.
  host.replace({ ...first, likes: { total: 1, isLiked: true } });
  expect(find('first')).toBeNull();
});
