import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { readerOf } from '../protocol/identity';
import { notFound } from '../protocol/ServerError';
import { showPost } from '../show/showPost';

/** Single posts. */
export function posts(server: FastifyInstance, { world }: Backend): void {
  server.get<{ Params: { id: string } }>('/api/posts/:id', async (request) => {
    const reader = readerOf(request);
    const post = world.posts.get(request.params.id);
    if (!post) throw notFound('Post');
    return showPost(world, reader, post);
  });
}
