/*
 * Serves the branch menu as each reader sees it, single entries of it, and the news behind its
 * news pages. Entries are looked up in the menu built for that reader, so the same ID may exist
 * for one and not for another. The newsfeed narrows a page's channels to those the reader follows
 * and then gives either one stream of posts or one block per channel.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import { follows, postsOf } from '../data/feed';
import type { StoredChannel } from '../data/World';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { notFound } from '../protocol/ServerError';
import { listNodes, showMenu, showNewsPage } from '../show/showMenu';
import { showPage } from '../show/showPage';
import { showChannel, showPost } from '../show/showPost';

type WithID = { Params: { id: string } };
type Newsfeed = WithID & {
  Querystring: { feedType?: string; postLimit?: string; postType?: string | string[] };
};

/** The branch menu and the news behind its entries. */
export function menu(server: FastifyInstance, { world }: Backend): void {
  // The menu is a tree; it is flattened to search all levels. Entries that are not in this
  // reader's menu give a 404.
  const find = (request: FastifyRequest<WithID>) => {
    const node = listNodes(showMenu(world, readerOf(request))).find(({ id }) => id === request.params.id);
    if (!node) throw notFound('Menu item');
    return node;
  };

  server.get('/api/menu', async (request) => showMenu(world, readerOf(request)));
  // The router prefers a fixed path to one with a parameter, so "news-pages" is not taken for the
  // ID of a menu entry.
  server.get<{ Querystring: { query?: string } }>('/api/menu/news-pages', async (request) => {
    const reader = readerOf(request);
    const query = request.query.query?.toLowerCase() ?? '';
    // A match in any language is enough, and case does not matter. With an empty query, every page
    // that has a title is found.
    const found = world.newsPages.filter(({ title }) =>
      Object.values(title).some((text) => text.title.toLowerCase().includes(query)),
    );
    return { data: found.map((page) => showNewsPage(world, reader, page)) };
  });
  server.get<WithID>('/api/menu/:id', async (request) => {
    const node = find(request);
    const page = world.pages.get(node.installationID ?? '');
    // The entry is copied with the full page in it; entries that lead to something else go out
    // unchanged.
    return page ? { ...node, installation: showPage(readerOf(request), page) } : node;
  });
  server.get<WithID>(
    '/api/menu/:id/children',
    async (request) => find(request).children ?? { data: [], total: 0 },
  );

  server.get<Newsfeed>('/api/menu/:id/newsfeed', async (request) => {
    const reader = readerOf(request);
    const newsPage = world.newsPages.find(({ id }) => id === request.params.id);
    if (!newsPage) throw notFound('News page');
    const address = addressOf(request);
    const { unreadMarker } = showNewsPage(world, reader, newsPage);
    // A parameter given once arrives as a string, given several times as an array; flattening
    // makes an array of both. Without it there is no filter on content types.
    const kinds = request.query.postType && [request.query.postType].flat();
    const channels = newsPage.channelIDs
      .filter((id) => follows(reader, id))
      .map((id) => world.channels.get(id) as StoredChannel)
      .filter(({ contentType }) => !kinds || kinds.includes(contentType));
    if (request.query.feedType !== 'dashboard') {
      const posts = postsOf(world, channels);
      return { ...pageOf(posts, address, (post) => showPost(world, reader, post)), unreadMarker };
    }
    // Posts shown per channel on the dashboard, apart from the paging of the channels themselves.
    const limit = Number(request.query.postLimit ?? 3);
    // Here paging counts channels, not posts. The total beside the articles is that of the whole
    // channel: with 8 posts and a limit of 3, it shows 3 and says 8.
    const page = pageOf(channels, address, (channel) => {
      const posts = postsOf(world, [channel]);
      const data = posts.slice(0, limit).map((post) => showPost(world, reader, post));
      return { ...showChannel(reader, channel), articles: { data, total: posts.length, limit } };
    });
    return { ...page, unreadMarker };
  });
}
