/*
 * Delivers posts whose time is counted from the day each reader joined. Reading a post and
 * reporting a visit both go through the same check that it is already due, while the preview for
 * editors passes over that check. Visits are added to a list in the shared world.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import { journeyPosts } from '../data/journeys';
import type { Say } from '../data/pages/WrittenPage';
import { readerOf } from '../protocol/identity';
import { forbidden, missing, notFound } from '../protocol/ServerError';
import { mayEdit } from '../show/showUser';

type WithID = { Params: { id: string } };

/**
 * One day in milliseconds.
 */
const day = 86_400_000;

/** Posts that newcomers get one after another. */
export function journeys(server: FastifyInstance, { world }: Backend): void {
  const find = (request: FastifyRequest<WithID>) => {
    const post = journeyPosts.find(({ id }) => id === request.params.id);
    if (!post) throw notFound('Post');
    return post;
  };
  // Titles are pairs of English and German, and contents are functions that pick their texts
  // through the same chooser. A locale such as "de_DE" gives German, any other English.
  const show = ({ id, title, content }: (typeof journeyPosts)[number], locale = '') => {
    const say: Say = (english, german) => (locale.startsWith('de') ? german : english);
    return { postId: id, title: say(...title), content: content(say) };
  };
  const findReceived = (request: FastifyRequest<WithID>) => {
    const reader = readerOf(request);
    const post = find(request);
    // A post with day 3 arrives 3 × 86,400,000 = 259,200,000 ms after the joining date. Until then
    // readers get the same 404 as for an unknown post.
    const receivedAt = new Date(Date.parse(reader.joined) + post.day * day);
    // Its time has not come.
    if (receivedAt > new Date()) throw notFound('Post');
    return { reader, post, receivedAt: receivedAt.toISOString() };
  };

  server.get<WithID>('/api/journey/posts/:id', async (request) => {
    const { reader, post, receivedAt } = findReceived(request);
    return { ...show(post, reader.config.locale), receivedAt };
  });

  server.get<WithID & { Querystring: { locale?: string } }>(
    '/api/journey/posts/:id/preview',
    async (request) => {
      const reader = readerOf(request);
      // Checked before the post is looked up, so people who may not edit get a 403 whether or not
      // the ID exists.
      if (!mayEdit(reader)) throw forbidden('Only people who write posts see previews');
      return show(find(request), request.query.locale ?? reader.config.locale);
    },
  );

  server.post<WithID & { Body: { type?: string } | null }>(
    '/api/journey/posts/:id/receipts',
    async (request, reply) => {
      const { reader, post } = findReceived(request);
      // The body may be null, which counts as a missing type.
      if (request.body?.type !== 'visited') throw missing('type');
      world.journeyVisits.push({ readerID: reader.id, postID: post.id });
      return reply.code(204).send();
    },
  );
}
