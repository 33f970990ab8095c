/*
 * Serves, translates and deletes one post at a time. Each route first passes through find, which
 * settles who asks and which stored version they get, and showPost then shapes the answer. Drafts
 * and published posts are in two maps under the same kind of id, so reading and deleting have to
 * consider both.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import { deleteComments, keepInTrash } from '../data/trash';
import { readerOf } from '../protocol/identity';
import { forbidden, notFound } from '../protocol/ServerError';
import { mayChange, showPost } from '../show/showPost';

type WithID = { Params: { id: string } };

/** Single posts. */
export function posts(server: FastifyInstance, { world }: Backend): void {
  const find = (request: FastifyRequest<WithID>) => {
    const reader = readerOf(request);
    const { id } = request.params;
    const draft = world.drafts.get(id);
    // People who may change the draft get it ahead of a published post with the same id. For
    // others the draft is passed over, and without a published post they get a 404.
    const post = draft && mayChange(reader, draft) ? draft : world.posts.get(id);
    if (!post) throw notFound('Post');
    return { reader, post };
  };

  server.get<WithID>('/api/posts/:id', async (request) => {
    const { reader, post } = find(request);
    return showPost(world, reader, post, 'whole');
  });

  server.get<WithID>('/api/posts/:id/translation', async (request) => {
    const { reader, post } = find(request);
    // Takes the translate link out of the answer. If there was one, a link back to the original
    // replaces it.
    const { links: { translate, ...links } = {}, ...shown } = showPost(world, reader, post, 'whole');
    const original = { href: `/api/posts/${post.id}`, method: 'GET' } as const;
    return {
      ...shown,
      contents: { ...post.contents, ...post.translation },
      links: { ...links, ...(translate && { original }) },
    };
  });

  server.delete<WithID>('/api/posts/:id', async (request, reply) => {
    const { reader, post } = find(request);
    if (!mayChange(reader, post)) throw forbidden('This post is somebody else’s');
    // Comments and bookmarks refer to the post by its id, so they are cleared along with it.
    deleteComments(world, ({ postID }) => postID === post.id);
    for (const kept of world.bookmarks.values()) kept.delete(post.id);
    keepInTrash(world, post);
    // The id is removed from both maps, or a remaining version would still be found. Deleting an
    // id that a map lacks does nothing.
    world.posts.delete(post.id);
    world.drafts.delete(post.id);
    return reply.code(204).send();
  });
}
