import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { MenuNode } from '../../src/core/records/menu';
import type { Backend } from '../Backend';
import { postsOf } from '../data/feed';
import type { StoredChannel } from '../data/World';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { notFound } from '../protocol/ServerError';
import { showMenu } from '../show/showMenu';
import { showChannel, showPost } from '../show/showPost';

type WithID = { Params: { id: string } };
type Newsfeed = WithID & { Querystring: { feedType?: string; postLimit?: string } };

/** The branch menu, the news behind its entries, and their unread markers. */
export function menu(server: FastifyInstance, { world }: Backend): void {
  const find = (request: FastifyRequest<WithID>) => {
    const node = findNode(showMenu(world, readerOf(request)), request.params.id);
    if (!node) throw notFound('Menu item');
    return node;
  };

  server.get('/api/menu', async (request) => showMenu(world, readerOf(request)));
  server.get<WithID>('/api/menu/:id', async (request) => find(request));
  server.get<WithID>(
    '/api/menu/:id/children',
    async (request) => find(request).children ?? { data: [], total: 0 },
  );

  server.get<Newsfeed>('/api/menu/:id/newsfeed', async (request) => {
    const reader = readerOf(request);
    const newsPage = world.newsPages.find(({ id }) => id === request.params.id);
    if (!newsPage) throw notFound('News page');
    const address = addressOf(request);
    if (request.query.feedType !== 'dashboard') {
      return pageOf(postsOf(world, newsPage.channelIDs), address, (post) => showPost(world, reader, post));
    }
    const limit = Number(request.query.postLimit ?? 3);
    const channels = newsPage.channelIDs.map((id) => world.channels.get(id) as StoredChannel);
    return pageOf(channels, address, (channel) => {
      const posts = postsOf(world, [channel.id]);
      const data = posts.slice(0, limit).map((post) => showPost(world, reader, post));
      return { ...showChannel(reader, channel), articles: { data, total: posts.length, limit } };
    });
  });

  server.delete<WithID>('/api/unread-markers/:id', async (request, reply) => {
    const reader = readerOf(request);
    const [newest] = world.posts.values();
    const pages = world.newsPages.filter(({ id }) => [id, world.branch.id].includes(request.params.id));
    for (const { id } of pages) world.readUntil.set(`${reader.id} ${id}`, newest?.published ?? '');
    return reply.code(204).send();
  });
}

function findNode(node: MenuNode, id: string): MenuNode | undefined {
  if (node.id === id) return node;
  for (const child of node.children?.data ?? []) {
    const found = findNode(child, id);
    if (found) return found;
  }
}
