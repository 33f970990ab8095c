/*
 * Lets people list the spaces they have and administrators change them, and shows what each space
 * contains. Single spaces are looked up through find, which sees only those of the reader, and
 * changes first pass checkAdministrator. A space does not hold its pages but only their ids; the
 * pages are in world.pages and outlive it. The routes for content serve the whole branch and a
 * single space with the same code, the id in the path making the difference.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { InstallationInput } from '../../src/core/api/installations';
import type { Installation } from '../../src/core/records/installation';
import type { SpacePage } from '../../src/core/records/space';
import type { Backend } from '../Backend';
import { postsOf } from '../data/feed';
import { newId } from '../data/ids';
import { holds, spacesOf } from '../data/spaces';
import type { StoredSpace } from '../data/World';
import { originOf } from '../protocol/answers';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { forbidden, missing, notFound } from '../protocol/ServerError';
import { listManaged, listPlugins } from '../show/listManaged';
import { showPage } from '../show/showPage';
import { showPost } from '../show/showPost';
import { showSpace } from '../show/showSpace';

/**
 * The id is optional because the routes under /api/branch share this type and have none.
 */
type InSpace<Body = null> = { Params: { id?: string }; Body: Body };
type SpaceInput = { name?: string; accessorIDs?: string[] } | null;

/** The spaces into which the administration divides the company's content. */
export function spaces(server: FastifyInstance, { world }: Backend): void {
  const find = (request: FastifyRequest<InSpace<unknown>>): StoredSpace => {
    // Searches only the reader's own spaces, so one that they have no access to gives the same 404
    // as one that does not exist.
    const space = spacesOf(world, readerOf(request)).find(({ id }) => id === request.params.id);
    if (!space) throw notFound('Space');
    return space;
  };
  // Throws instead of returning a value, so it has to come before anything is changed.
  const checkAdministrator = (request: FastifyRequest<InSpace<unknown>>) => {
    if (readerOf(request).role !== 'administrator') throw forbidden('Only administrators change spaces');
  };

  server.get('/api/spaces', async (request): Promise<SpacePage> => {
    const reader = readerOf(request);
    const found = spacesOf(world, reader);
    const page = pageOf(found, addressOf(request), (space) => showSpace(world, reader, space), 10);
    const actions = {
      create_space_with_name: {
        href: '/api/spaces',
        method: 'POST',
        parameters: { name: { required: true } },
      },
      manage_spaces: { href: '/api/spaces', method: 'GET' },
    };
    // For others the spread gets false, which adds nothing, so the actions are offered to
    // administrators only.
    const links = { ...page.links, ...(reader.role === 'administrator' && actions) };
    // Counts all spaces of the reader, not those on the current page.
    return { ...page, links, hasOnlyOneSpace: found.length === 1 };
  });

  server.post<InSpace<SpaceInput>>('/api/spaces', async (request) => {
    checkAdministrator(request);
    const { name, accessorIDs = [] } = request.body ?? {};
    // A name of nothing but spaces is refused like a missing one.
    if (!name?.trim()) throw missing('name');
    // A new space starts without content; its set is filled by the route for installations.
    const space = { id: newId(), name, accessorIDs, installationIDs: new Set<string>() };
    world.spaces.set(space.id, space);
    return showSpace(world, readerOf(request), space);
  });

  server.get<InSpace>('/api/spaces/:id', async (request) =>
    showSpace(world, readerOf(request), find(request)),
  );

  server.put<InSpace<SpaceInput>>('/api/spaces/:id', async (request) => {
    checkAdministrator(request);
    const space = find(request);
    // What the body leaves out keeps its value, while an empty accessorIDs list does replace the
    // old one.
    const { name = space.name, accessorIDs = space.accessorIDs } = request.body ?? {};
    if (!name.trim()) throw missing('name');
    // Changes the stored object in place, so its id and its installationIDs stay as they are.
    Object.assign(space, { name, accessorIDs });
    return showSpace(world, readerOf(request), space);
  });

  // What was in it goes to the space of everybody.
  server.delete<InSpace>('/api/spaces/:id', async (request, reply) => {
    checkAdministrator(request);
    const { id } = find(request);
    // The space of everybody has the id of the branch. It is refused to administrators as well,
    // because the content of deleted spaces falls to it.
    if (id === world.branch.id) throw forbidden('The space of everybody stays');
    // Removes the space with its list of ids; the pages themselves are not touched.
    world.spaces.delete(id);
    return reply.code(204).send();
  });

  // The common source of the routes below: what the reader manages, narrowed to one space if the
  // path names one.
  const listContent = (request: FastifyRequest<InSpace>): Installation[] => {
    const managed = listManaged(world, readerOf(request));
    if (!request.params.id) return managed;
    const space = find(request);
    return managed.filter(({ id }) => holds(world, space, id));
  };
  // Registers each of the three lists twice, for the branch and for a space.
  for (const path of ['/api/branch', '/api/spaces/:id']) {
    server.get<InSpace>(`${path}/plugins`, async (request) => {
      const data = listPlugins(listContent(request), originOf(request));
      return { data, total: data.length };
    });
    server.get<InSpace & { Querystring: { pluginID?: string } }>(`${path}/installations`, async (request) => {
      // Compares exactly, so a request without pluginID does not get everything, unlike the news
      // below without channelID.
      const data = listContent(request).filter(({ pluginID }) => pluginID === request.query.pluginID);
      return { data, total: data.length };
    });
    // Drafts and planned posts as well, which readers don't see.
    server.get<InSpace & { Querystring: { channelID?: string } }>(`${path}/news`, async (request) => {
      const { channelID } = request.query;
      // Without a channelID all managed content goes on to postsOf; with one, only the entry with
      // that id, and none if the reader does not manage it.
      const channels = listContent(request).filter(({ id }) => !channelID || id === channelID);
      const posts = postsOf(world, channels, [...world.drafts.values(), ...world.posts.values()]);
      return pageOf(posts, addressOf(request), (post) => showPost(world, readerOf(request), post));
    });
  }

  server.post<InSpace<(InstallationInput & { pluginID?: string }) | null>>(
    '/api/spaces/:id/installations',
    async (request) => {
      // Both checks come before the first change, so a refused request leaves no page behind.
      checkAdministrator(request);
      const space = find(request);
      const { pluginID, config, contents } = request.body ?? {};
      if (!pluginID) throw missing('pluginID');
      const now = new Date().toISOString();
      // A new page is not published yet, hence null.
      const page = { id: newId(), entityType: 'installation', pluginID, config, published: null } as const;
      world.pages.set(page.id, { ...page, contents: contents as Installation['contents'], updated: now });
      // This entry alone ties the page to the space; the page itself does not name its space.
      space.installationIDs.add(page.id);
      return showPage(readerOf(request), world.pages.get(page.id) as Installation);
    },
  );
}
