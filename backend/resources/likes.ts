/*
 * Keeps and lists likes on posts and comments, and acknowledgements of posts. Who reacted is held
 * in sets on the stored items, and the moment of each reaction in separate maps of the world,
 * under the person's ID, a space and the item's ID. Writing routes first note the time, then add
 * the person, and answer with the new state for this reader.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import { chance } from '../data/ids';
import type { StoredPost, World } from '../data/World';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { notFound } from '../protocol/ServerError';
import { showAcknowledgements, showLikes } from '../show/showPost';
import { showReaction } from '../show/showUser';

type WithID = { Params: { id: string } };

/** Who likes posts and comments, and who has taken note of posts. */
export function likes(server: FastifyInstance, { world }: Backend): void {
  // The kind names both the part of the path and the map in the world, so posts and comments share
  // the same three routes.
  for (const kind of ['posts', 'comments'] as const) {
    const path = `/api/${kind}/:id/likes`;
    const find = (request: FastifyRequest<WithID>) => {
      const reader = readerOf(request);
      const liked = world[kind].get(request.params.id);
      if (!liked) throw notFound(kind === 'posts' ? 'Post' : 'Comment');
      // This is the stored set itself, not a copy, so what the routes add or delete takes effect
      // in the world.
      return { reader, likedBy: liked.likedBy };
    };

    server.get<WithID>(path, async (request) =>
      pageOf([...find(request).likedBy], addressOf(request), (id) => showReaction(world, id)),
    );

    server.post<WithID>(path, async (request) => {
      const { reader, likedBy } = find(request);
      // Has to be asked before the reader is added below. A second like then keeps the time of the
      // first, while a like after an unlike gets a new time.
      if (!likedBy.has(reader.id)) {
        world.likeTimes.set(`${reader.id} ${request.params.id}`, new Date().toISOString());
      }
      // Adding to a set gives back the set, and adding somebody twice changes nothing, so repeated
      // requests leave the count alone.
      return showLikes(likedBy.add(reader.id), reader);
    });

    server.delete<WithID>(path, async (request) => {
      const { reader, likedBy } = find(request);
      likedBy.delete(reader.id);
      return showLikes(likedBy, reader);
    });
  }

  const findPost = (request: FastifyRequest<WithID>) => {
    const reader = readerOf(request);
    const post = world.posts.get(request.params.id);
    if (!post) throw notFound('Post');
    return { reader, post };
  };

  server.get<WithID>('/api/posts/:id/acknowledgements', async (request) =>
    pageOf([...findPost(request).post.acknowledgedBy], addressOf(request), (id) => ({
      ...showReaction(world, id),
      created: whenNoted(world, findPost(request).post, id),
    })),
  );

  server.post<WithID>('/api/posts/:id/acknowledgements', async (request) => {
    const { reader, post } = findPost(request);
    // As with likes, only the first acknowledgement sets the time. There is no route to take one
    // back.
    if (!post.acknowledgedBy.has(reader.id)) {
      world.noteTimes.set(`${reader.id} ${post.id}`, new Date().toISOString());
    }
    post.acknowledgedBy.add(reader.id);
    return showAcknowledgements(post, reader);
  });
}

/** When the person took note of the post; before the demonstration began, everybody did so within a day. */
function whenNoted({ noteTimes }: World, post: StoredPost, personID: string): string {
  const key = `${personID} ${post.id}`;
  // The share of a day is drawn from a key made of person and post. A share of 0.5 gives 0.5 × 24
  // × 3,600,000 = 43,200,000 ms, twelve hours after publication.
  const moment = Date.parse(post.published) + chance(`${key} noted`) * 24 * 3_600_000;
  // A recorded time wins. The derived one is capped at the present, so a post published an hour
  // ago has no acknowledgement from the future.
  return noteTimes.get(key) ?? new Date(Math.min(moment, Date.now())).toISOString();
}
