import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import { postsOf } from '../data/feed';
import { findPeople } from '../data/findPeople';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { notFound } from '../protocol/ServerError';
import { showMenu } from '../show/showMenu';
import { showChannel, showPost } from '../show/showPost';
import { mayEdit, showUser } from '../show/showUser';

type WithID = { Params: { id: string } };

/** Channels and pages. */
export function installations(server: FastifyInstance, { world }: Backend): void {
  const find = (request: FastifyRequest<WithID>) => {
    const reader = readerOf(request);
    const channel = world.channels.get(request.params.id);
    const installation = channel ? showChannel(reader, channel) : world.pages.get(request.params.id);
    if (!installation) throw notFound('Installation');
    return installation;
  };

  server.get<{ Querystring: { pluginId?: string } }>('/api/installations/managed', async (request) => {
    const reader = readerOf(request);
    const { pluginId } = request.query;
    const all = [
      ...[...world.channels.values()].map((channel) => showChannel(reader, channel)),
      ...world.pages.values(),
    ];
    return { data: mayEdit(reader) ? all.filter(({ pluginID }) => !pluginId || pluginID === pluginId) : [] };
  });

  server.get<WithID>('/api/installations/:id', async (request) => find(request));

  server.get<WithID>('/api/installations/:id/articles', async (request) => {
    const reader = readerOf(request);
    const channel = world.channels.get(request.params.id);
    if (!channel) throw notFound('Channel');
    return pageOf(postsOf(world, [channel]), addressOf(request), (post) => showPost(world, reader, post));
  });

  server.get<WithID>('/api/installations/:id/menu-items', async (request) => {
    const { id } = find(request);
    const entries = showMenu(world, readerOf(request)).children?.data?.flatMap(
      (entry) => entry.children?.data ?? [],
    );
    return { data: (entries ?? []).filter(({ installationID }) => installationID === id) };
  });

  // Everybody in the company can read every channel and page.
  for (const path of ['users', 'accessors']) {
    server.get<WithID>(`/api/installations/:id/${path}`, async (request) => {
      find(request);
      const address = addressOf(request);
      return pageOf(findPeople(world, address.searchParams.get('query')), address, showUser);
    });
  }
}
