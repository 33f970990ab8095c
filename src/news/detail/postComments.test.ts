import { expect, test } from 'vitest';
import type { Post } from '../../core/records/post';
import type { PostPageBase } from './PostPageBase';
import { createComments, showComments } from './postComments';

const published = '2026-05-04T08:00:00Z';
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
  expect(scroller.querySelector('.comments-section:not(.hide-comments)')).toBeNull();
});
