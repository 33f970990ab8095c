/*
 * Serves channels and pages under one kind of ID, along with the lists around them: those the
 * reader manages, their plugins, articles, menu entries and the people with access. Most routes on
 * a single installation go through one lookup, which tries channels first, then pages, and ends in
 * a 404 if neither can be shown. The articles route looks among channels alone.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Installation, Plugin } from '../../src/core/records/installation';
import type { Backend } from '../Backend';
import { postsOf } from '../data/feed';
import { findPeople } from '../data/findPeople';
import { mayOpen } from '../data/visitor';
import { originOf } from '../protocol/answers';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { notFound } from '../protocol/ServerError';
import { listManaged, listPlugins } from '../show/listManaged';
import { listNodes, showMenu } from '../show/showMenu';
import { showPage } from '../show/showPage';
import { showChannelWithNews, showPost } from '../show/showPost';
import { showUser } from '../show/showUser';

type WithID = { Params: { id: string } };

/** Channels and pages. */
export function installations(server: FastifyInstance, { world }: Backend): void {
  // A channel wins over a page with the same ID. A page that the reader may not open gives the
  // same 404 as one that does not exist, so the answer does not tell them apart.
  const find = (request: FastifyRequest<WithID>) => {
    const reader = readerOf(request);
    const channel = world.channels.get(request.params.id);
    const page = world.pages.get(request.params.id);
    const installation = channel
      ? showChannelWithNews(world, reader, channel)
      : page && mayOpen(reader, page) && showPage(reader, page);
    if (!installation) throw notFound('Installation');
    return installation;
  };

  server.get<{ Querystring: { pluginId?: string; query?: string } }>(
    '/api/installations/managed',
    async (request) => {
      const { pluginId, query = '' } = request.query;
      // The space put before each title, and before the query as well, makes the search match only
      // at the start of a word: "new" finds "Plant news", but "ews" does not. Titles in all
      // languages count. An installation without titles is left out, even when the query is empty.
      const titles = ({ config }: Installation) =>
        Object.values(config?.localization ?? {}).map(({ title }) => ` ${title}`.toLowerCase());
      const data = listManaged(world, readerOf(request)).filter(
        (installation) =>
          (!pluginId || installation.pluginID === pluginId) &&
          titles(installation).some((title) => title.includes(` ${query.trim().toLowerCase()}`)),
      );
      return { data };
    },
  );

  server.get('/api/plugins/managed', async (request): Promise<{ data: Plugin[] }> => {
    return { data: listPlugins(listManaged(world, readerOf(request)), originOf(request)) };
  });

  server.get<WithID>('/api/installations/:id', async (request) => find(request));

  server.get<WithID>('/api/installations/:id/articles', async (request) => {
    const reader = readerOf(request);
    const channel = world.channels.get(request.params.id);
    if (!channel) throw notFound('Channel');
    // Only the posts on the requested page of the list are meant to be turned into answers, which
    // is why the conversion is handed over as a function.
    return pageOf(postsOf(world, [channel]), addressOf(request), (post) => showPost(world, reader, post));
  });

  server.get<WithID>('/api/installations/:id/menu-items', async (request) => {
    // This throws for an unknown or closed installation, so an empty list below means that it
    // exists but has no entry in this reader's menu.
    const { id } = find(request);
    const nodes = listNodes(showMenu(world, readerOf(request)));
    const page = world.pages.get(id);
    const entries = nodes.filter(({ installationID }) => installationID === id);
    // Whoever asks for the entry wants to show the page.
    const installation = page && showPage(readerOf(request), page);
    // For a page, the full page takes the place of what the menu entry holds; for a channel the
    // entry keeps its own installation.
    return { data: entries.map((entry) => ({ ...entry, installation: installation ?? entry.installation })) };
  });

  // Everybody in the company can read every channel and page.
  server.get<WithID>('/api/installations/:id/accessors', async (request) => {
    // Called only for its 404; the people listed do not depend on which installation it is.
    find(request);
    const address = addressOf(request);
    return pageOf(findPeople(world, address.searchParams.get('query')), address, showUser);
  });
}
