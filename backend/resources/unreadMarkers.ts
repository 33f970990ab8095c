import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { markRead } from '../data/chats/conversations';
import { markNewsRead } from '../data/feed';
import { readerOf } from '../protocol/identity';

/** What somebody has read: the posts of a channel or a news page, a conversation, or all news. */
export function unreadMarkers(server: FastifyInstance, { world }: Backend): void {
  server.delete<{ Params: { id: string } }>('/api/unread-markers/:id', async (request, reply) => {
    const reader = readerOf(request);
    const { id } = request.params;
    const channelIDs = world.newsPages
      .filter((page) => [page.id, world.branch.id].includes(id))
      .flatMap((page) => page.channelIDs);
    markNewsRead(world, reader, world.channels.has(id) ? [id] : channelIDs);
    const conversation = world.conversations.get(id);
    if (conversation) markRead(reader, conversation);
    return reply.code(204).send();
  });
}
