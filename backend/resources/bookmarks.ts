/*
 * Keeps a set of post IDs for each reader and answers with the posts behind them. All routes reach
 * the set through one helper and look the posts up when they are asked for, so a bookmark never
 * holds an old copy.
 */
import type { FastifyInstance } from 'fastify';
import type { Bookmark } from '../../src/core/records/reaction';
import type { Backend } from '../Backend';
import type { Person, StoredPost } from '../data/World';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { notFound } from '../protocol/ServerError';
import { showPost } from '../show/showPost';

/** Posts that a reader keeps for later. */
export function bookmarks(server: FastifyInstance, { world }: Backend): void {
  const show = (reader: Person, post: StoredPost): Bookmark => ({
    targetID: post.id,
    targetType: 'post',
    target: showPost(world, reader, post),
  });
  // Stores the set on first use; otherwise the first addition would go into a set that nobody
  // finds again.
  const kept = (reader: Person) => {
    const posts = world.bookmarks.get(reader.id) ?? new Set();
    world.bookmarks.set(reader.id, posts);
    return posts;
  };

  server.get('/api/bookmarks', async (request) => {
    const reader = readerOf(request);
    // Sets keep the order of insertion, so reversing puts the latest first. IDs without a post
    // drop out before paging and don't count in the total.
    const posts = [...kept(reader)].reverse().flatMap((id) => world.posts.get(id) ?? []);
    return pageOf(posts, addressOf(request), (post) => show(reader, post));
  });

  server.post<{ Body: Partial<Bookmark> | null }>('/api/bookmarks', async (request) => {
    const reader = readerOf(request);
    const post = world.posts.get(request.body?.targetID ?? '');
    if (!post) throw notFound('Post');
    kept(reader).add(post.id);
    return show(reader, post);
  });

  server.delete<{ Params: { id: string } }>('/api/bookmarks/:id', async (request, reply) => {
    kept(readerOf(request)).delete(request.params.id);
    return reply.code(204).send();
  });
}
