/*
 * Checks against a fake server that slides come from articles and pictures, for both kinds of
 * source. It also pins the request's path, in which paging and, for news pages, the wanted post
 * types are sent.
 */
import { expect, test } from 'vitest';
import { fakeServer } from '../../core/requests/fakeServer';
import { loadSlides } from './loadSlides';

const post = (id: string, contentType?: string) => ({
  id,
  entityType: 'post',
  channel: contentType && { id: 'c', contentType },
});
/**
 * A channel as the dashboard lists it: its posts name no channel themselves, so loading has to
 * give them this one.
 */
const channel = (contentType: string, ...ids: string[]) => ({
  id: contentType,
  entityType: 'installation',
  pluginID: 'news',
  contentType,
  articles: { data: ids.map((id) => post(id)), total: 9 },
});

// In the first case b is dropped as an update, while d, without a channel, stays. In the second c
// is dropped, and of a, b, d, e the limit of 3 cuts off e.
test.each([
  [
    'channel',
    'posts',
    [post('a', 'articles'), post('b', 'updates'), post('c', 'pictures'), post('d')],
    ['a', 'c', 'd'],
  ],
  [
    'newspage',
    'dashboard',
    [channel('articles', 'a', 'b'), channel('updates', 'c'), channel('pictures', 'd', 'e')],
    ['a', 'b', 'd'],
  ],
])(
  'a %s gives slides for its articles and pictures only, whatever it answers',
  async (sourceType, feedType, data, ids) => {
    const server = fakeServer(() => ({ body: { data, total: 9 } }));
    const source = { sourceType, sourceID: 's', feedType, limit: 3, offset: 2 };
    const slides = await loadSlides(source, new AbortController().signal);
    expect(slides.map(({ id }) => id)).toEqual(ids);
    expect(server.requests[0].path).toBe(
      sourceType === 'channel'
        ? '/api/installations/s/articles?limit=3&offset=2'
        : '/api/menu/s/newsfeed?feedType=dashboard&limit=3&offset=2&postType=articles&postType=pictures',
    );
  },
);
