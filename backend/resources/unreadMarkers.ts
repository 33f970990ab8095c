import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { markRead } from '../data/chats/conversations';
import { readerOf } from '../protocol/identity';

/** What somebody has read: the posts of a news page, a conversation, or all news. */
export function unreadMarkers(server: FastifyInstance, { world }: Backend): void {
  server.delete<{ Params: { id: string } }>('/api/unread-markers/:id', async (request, reply) => {
    const reader = readerOf(request);
    const { id } = request.params;
    const [newest] = world.posts.values();
    for (const page of world.newsPages) {
      const isMeant = page.id === id || world.branch.id === id;
      if (isMeant) world.readUntil.set(`${reader.id} ${page.id}`, newest?.published ?? '');
    }
    const conversation = world.conversations.get(id);
    if (conversation) markRead(reader, conversation);
    return reply.code(204).send();
  });
}
