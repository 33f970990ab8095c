/*
 * Stores and shows the comments on posts in threads that are one level deep. Reading a single
 * comment, and changing, hiding or deleting it, starts with a shared lookup that settles who is
 * asking and whether they may see it. Both list routes and both create routes share one helper
 * each, which differ only in the parent they are given. Input is checked before anything is
 * written to the shared world, so a refused request changes nothing.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { CommentInput } from '../../src/core/records/comment';
import type { Backend } from '../Backend';
import { newId } from '../data/ids';
import { deleteComments } from '../data/trash';
import type { StoredComment } from '../data/World';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { forbidden, missing, notFound } from '../protocol/ServerError';
import { commentsOn, showComment, showCommentWithParent } from '../show/showComment';
import { mayEdit } from '../show/showUser';

type WithID = { Params: { id: string } };
/**
 * The body is typed as partial or null because clients may leave out anything; read() decides what
 * is enough.
 */
type WithComment = WithID & { Body: Partial<CommentInput> | null };

/** Comments on posts, and replies to comments. */
export function comments(server: FastifyInstance, { world }: Backend): void {
  // A hidden comment looks like a missing one to whoever may not edit, even to its own author.
  // Editors still find it, which they need in order to show it again.
  const find = (request: FastifyRequest<WithID>) => {
    const reader = readerOf(request);
    const comment = world.comments.get(request.params.id);
    if (!comment || (comment.hidden && !mayEdit(reader))) throw notFound('Comment');
    return { reader, comment };
  };
  // Text or an image is enough on its own. Text of nothing but spaces is trimmed to nothing and
  // counts as absent, and a missing image becomes null.
  const read = ({ body }: FastifyRequest<WithComment>) => {
    const text = body?.text?.trim() ?? '';
    if (!text && !body?.image) throw missing('text');
    return { text, image: body?.image ?? null };
  };
  const list = (request: FastifyRequest<WithID>, parentID: string) => {
    const reader = readerOf(request);
    const address = addressOf(request);
    const all = commentsOn(world, reader, parentID);
    const before = address.searchParams.get('before');
    // The times come from toISOString, which has a fixed width in UTC, so comparing them as
    // strings compares them as times. The bound is exclusive: the comment that the cursor was
    // taken from is not repeated.
    const wanted = before ? all.filter(({ created }) => created < before) : all;
    const page = pageOf(wanted, address, (comment) => showComment(world, reader, comment));
    if (page.links?.next) {
      // The next page follows the last comment of this one, whatever is written or deleted meanwhile.
      const next = new URL(address);
      // The cursor already leaves out what was shown. If an offset of 10 stayed in the link, the
      // next page would skip ten further comments.
      next.searchParams.delete('offset');
      next.searchParams.set('before', page.data.at(-1)?.created ?? '');
      page.links.next.href = next.href;
    }
    // The total counts the whole list and not what is left after the cursor, so it doesn't shrink
    // from page to page.
    return { ...page, total: all.length };
  };
  const create = (
    request: FastifyRequest<WithComment>,
    place: Pick<StoredComment, 'postID' | 'parentID'>,
  ) => {
    const reader = readerOf(request);
    // read() throws on empty input while this object is being built, before the comment reaches
    // the store.
    const comment: StoredComment = {
      id: newId(),
      ...place,
      ...read(request),
      authorID: reader.id,
      created: new Date().toISOString(),
      hidden: false,
      likedBy: new Set(),
    };
    world.comments.set(comment.id, comment);
    return showComment(world, reader, comment);
  };

  server.get<WithID>('/api/posts/:id/comments', async (request) => {
    if (!world.posts.has(request.params.id)) throw notFound('Post');
    return list(request, request.params.id);
  });

  server.post<WithComment>('/api/posts/:id/comments', async (request) => {
    if (!world.posts.has(request.params.id)) throw notFound('Post');
    // Without a parentID, the comment stands directly under the post.
    return create(request, { postID: request.params.id });
  });

  server.get<WithID>('/api/comments/:id', async (request) => {
    const { reader, comment } = find(request);
    return showComment(world, reader, comment);
  });

  server.get<WithID>('/api/comments/:id/translation', async (request) => {
    const { reader, comment } = find(request);
    return showComment(world, reader, comment, true);
  });

  server.get<WithID>('/api/comments/:id/comments', async (request) =>
    list(request, find(request).comment.id),
  );

  // If B answers A, a reply to B gets A as its parent, since B's parentID wins over its own ID.
  // This keeps threads at one level, which the delete route relies on.
  server.post<WithComment>('/api/comments/:id/comments', async (request) => {
    const { comment } = find(request);
    // A reply to a reply joins the same thread.
    return create(request, { postID: comment.postID, parentID: comment.parentID ?? comment.id });
  });

  server.put<WithComment>('/api/comments/:id', async (request) => {
    const { reader, comment } = find(request);
    if (comment.authorID !== reader.id) throw forbidden('Only its author can change a comment');
    // Both fields are replaced together: a request that sends text without an image removes the
    // old image. When read() throws, the comment stays as it was.
    Object.assign(comment, read(request));
    return showComment(world, reader, comment);
  });

  server.delete<WithID>('/api/comments/:id', async (request, reply) => {
    const { reader, comment } = find(request);
    if (comment.authorID !== reader.id && !mayEdit(reader))
      throw forbidden('This comment is somebody else’s');
    // Looking one level down is enough, because no reply has a reply as its parent.
    deleteComments(world, ({ id, parentID }) => id === comment.id || parentID === comment.id);
    return reply.code(204).send();
  });

  // Editors hide a comment and show it again.
  for (const [method, hidden] of [
    ['POST', false],
    ['DELETE', true],
  ] as const) {
    server.route<WithID>({
      method,
      url: '/api/comments/:id/publication',
      handler: async (request) => {
        const { reader, comment } = find(request);
        if (!mayEdit(reader)) throw forbidden('Only editors can hide comments');
        // The state is set and not toggled, so repeating a request changes nothing more.
        comment.hidden = hidden;
        return showComment(world, reader, comment);
      },
    });
  }

  server.get<WithID>('/api/users/:id/comments', async (request) => {
    const reader = readerOf(request);
    // The word 'me' stands for the reader, so clients can ask for their own comments without
    // knowing their ID.
    const author = request.params.id === 'me' ? reader.id : request.params.id;
    // A Map keeps the order of insertion, so reversing puts the latest comments first. The
    // filtered array is a copy, which reverse() may reorder without touching the store. Hidden
    // comments are left out here even for editors.
    const written = [...world.comments.values()].filter(
      ({ authorID, hidden }) => authorID === author && !hidden,
    );
    return pageOf(written.reverse(), addressOf(request), (comment) =>
      showCommentWithParent(world, reader, comment),
    );
  });
}
