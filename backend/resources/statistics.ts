import type { FastifyInstance } from 'fastify';
import type { PostStats } from '../../src/core/records/reaction';
import type { Backend } from '../Backend';
import { chance } from '../data/ids';
import type { StoredPost, World } from '../data/World';
import { readerOf } from '../protocol/identity';
import { forbidden, notFound } from '../protocol/ServerError';
import { mayChange } from '../show/showPost';

interface Report {
  Body: { event?: string; data?: { article?: string } } | null;
}

/** How many people a post has reached, counted from what their clients report. */
export function statistics(server: FastifyInstance, { world }: Backend): void {
  server.post<Report>('/tracking/event', async (request, reply) => {
    const { event, data } = request.body ?? {};
    const post = world.posts.get(data?.article ?? '');
    const reader = request.session?.person;
    if (post && reader && event === 'show article') reachOf(world, post).visits.push(reader.id);
    if (post && event === 'share article') reachOf(world, post).shares++;
    return reply.code(204).send();
  });
  // Nothing shows how often the pages of the menu are visited.
  server.post('/api/tracking/view/:kind/:id', async (_request, reply) => reply.code(204).send());

  server.get<{ Params: { id: string } }>('/api/posts/:id/stats', async (request): Promise<PostStats> => {
    const reader = readerOf(request);
    const { id } = request.params;
    const post = world.posts.get(id) ?? world.drafts.get(id);
    if (!post) throw notFound('Post');
    if (!mayChange(reader, post)) throw forbidden('Only people who may edit the post see its statistics');
    const { visits, shares } = reachOf(world, post);
    return {
      registeredVisits: visits.length,
      registeredVisitors: new Set(visits).size,
      shareAttempts: shares,
    };
  });
}

/**
 * The reach of a post so far. Of those that are older than the demonstration, whoever did something with one had read it,
 * and some more.
 */
function reachOf(world: World, post: StoredPost) {
  const known = world.reach.get(post.id);
  if (known) return known;
  const readers = [...world.people.values()].filter(({ id, passwordHash }) => {
    const didSomething = post.likedBy.has(id) || post.acknowledgedBy.has(id);
    if (passwordHash || world.drafts.has(post.id) || post.published > world.begun) return false;
    return didSomething || chance(`${post.id} read by ${id}`) < 0.3;
  });
  const again = readers.filter(({ id }) => chance(`${post.id} read again by ${id}`) < 0.4);
  const reach = {
    visits: [...readers, ...again].map(({ id }) => id),
    shares: Math.floor((chance(`${post.id} shares`) * post.likedBy.size) / 5),
  };
  world.reach.set(post.id, reach);
  return reach;
}
