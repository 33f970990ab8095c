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
  expect(selectPost(AppStore.getState(), 'p1')).toEqual(post);
});
