/*
 * Checks two things about a post in full: that leaving it undoes a translation in the shared
 * store, and that the author's name depends on the channel's setting. Both render the whole
 * component, so store, entity and layout take part.
 */
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { Post } from '../../core/records/post';
import { AppStore } from '../../core/store/AppStore';
import { postUpdate, selectPost } from '../../core/store/postSlice';
import { PostDetail } from './PostDetail';

test('a post that was read in another language is as it was written when its page has gone', async () => {
  const written = { de_DE: { title: 'Neuer Übergang' } };
  const post: Post = { id: 'p1', contents: written, links: { translate: { href: '/translation' } } };
  AppStore.dispatch(postUpdate(post));
  const view = render(<PostDetail data={post} />);
  PostDetail.refresh({
    ...post,
    contents: { ...written, en_US: { title: 'New crossing', translated: true } },
    links: { ...post.links, original: { href: '/original' } },
  });
  await view.findByText('New crossing');
  view.unmount();
  // Unmounting resets the translation; equality with the first record means that the added
  // language and the link to the original are both gone.
  expect(selectPost(AppStore.getState(), 'p1')).toEqual(post);
});

// A missing setting counts as yes; only an explicit false hides the name.
test.each([
  [undefined, true],
  [false, false],
])('an article names its author unless its channel says displayAuthor: %s', (displayAuthor, isNamed) => {
  const channel = { id: 'c1', contentType: 'articles', displayAuthor } as Post['channel'];
  const author = { id: 'u1', firstName: 'Siobh&aacute;n', lastName: 'O&#39;Brien' };
  const published = '2026-05-04T08:00:00Z';
  // Each case gets its own id, "by true" or "by false", so the cases can't share a record in the
  // store.
  const post: Post = {
    id: `by ${isNamed}`,
    channel,
    author,
    published,
    contents: { en_US: { title: 'Hi' } },
  };
  const { container } = render(<PostDetail data={post} />);
  const line = container.querySelector('.news-detail-post-meta') as Element;
  expect(line.textContent?.includes("Siobhán O'Brien")).toBe(isNamed);
});
