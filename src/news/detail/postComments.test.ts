/*
 * Checks what showComments draws below a post, with a bare page object in place of a real one. The
 * page needs its scroller before createComments runs, because that element becomes the renderer's
 * parent, and it needs the renderer before showComments, which otherwise returns at once. The
 * first test covers posts whose total is 0, the second a post with no total at all.
 */
import { expect, test, vi } from 'vitest';
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import type { Comment } from '../../core/records/comment';
import type { PagedList } from '../../core/records/paging';
import type { Post } from '../../core/records/post';
import type { PostPageBase } from './PostPageBase';
import { createComments, showComments } from './postComments';

const published = '2026-05-04T08:00:00Z';
/**
 * Spread before the row's own fields, so the draft's null replaces this date.
 */
const open = { published, commentingAllowed: true, commentingEnabled: true };

test.each<[string, Partial<Post>, section: boolean, invitation: boolean]>([
  ['a post without comments', { comments: { total: 0, rights: ['CREATE'] } }, true, true],
  ['a post that others may comment', { comments: { total: 0, rights: [] } }, true, false],
  ['a draft', { published: null, comments: { total: 0, rights: ['CREATE'] } }, false, false],
])('below %s, comments have a place and an invitation as they should', (_, post, section, invitation) => {
  const scroller = document.createElement('div');
  const page = { scroller } as Partial<PostPageBase> as PostPageBase;
  page.commentsRenderer = createComments(page);
  showComments(page, { id: 'p1', ...open, ...post });
  expect(scroller.querySelector('.comments-section') !== null).toBe(section);
  expect(scroller.querySelector('.comments-bethefirst') !== null).toBe(invitation);
  // A section may already exist for a total of 0, but it has to stay hidden.
  expect(scroller.querySelector('.comments-section:not(.hide-comments)')).toBeNull();
});

test('comments that the server doesn’t count are shown all the same', async () => {
  const comment = { id: 'c1', text: 'Soup' } as Comment;
  const answer = new PendingCall<PagedList<Comment>>().resolve({ data: [comment], total: 1 });
  vi.spyOn(api, 'getArticleComments').mockReturnValue(answer);
  // Without a total the value is undefined, which differs from 0, so showComments goes on to load.
  const post = { id: 'p1', ...open, comments: { rights: ['CREATE'] } } as Post;
  const page = { scroller: document.createElement('div'), post } as Partial<PostPageBase> as PostPageBase;
  page.commentsRenderer = createComments(page);
  showComments(page, post);
  // The loading isn't awaited by showComments, so the text turns up later.
  await vi.waitFor(() =>
    expect(page.scroller?.querySelector('.comments-section')?.textContent).toContain('Soup'),
  );
  expect(page.scroller?.querySelector('.comments-section')?.matches('.hide-comments')).toBe(false);
});
