/*
 * Gives readers their notifications page by page and stores what they have read and seen. Entries
 * are worked out anew from the world on each request; the changes are kept beside them, as a mark
 * per reader and entry for reading and as one time per reader for seeing. The two are separate:
 * seeing moves a boundary in time, while reading concerns a single entry.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { NotificationPage } from '../../src/core/records/notification';
import type { Backend } from '../Backend';
import { countUnseen, notificationsOf } from '../data/notifications';
import { readerOf } from '../protocol/identity';
import { notFound } from '../protocol/ServerError';
import { showNotification } from '../show/showNotification';

interface Wanted {
  Querystring: { orderBy?: string; limit?: string; cursor?: string };
}

const PAGE_SIZE = 20;

/** What is new for the reader, and what of it is seen and read. */
export function notifications(server: FastifyInstance, { world }: Backend): void {
  // Searches only the reader's own notifications, so another person's ID, or none at all, gives a
  // 404.
  const find = (request: FastifyRequest, wanted?: string) => {
    const reader = readerOf(request);
    const entry = notificationsOf(world, reader).find(({ id }) => id === wanted);
    if (!entry) throw notFound('Notification');
    return { reader, entry };
  };

  server.get<Wanted>('/api/notifications', async (request): Promise<NotificationPage> => {
    const reader = readerOf(request);
    const { orderBy, limit, cursor } = request.query;
    // Kept in the order it arrives in, because the newest ID in the answer is that of its first
    // entry, whatever order the page itself has.
    const all = notificationsOf(world, reader);
    // A page follows the last entry of the one before, whatever has happened meanwhile.
    const entries = all
      .map((entry) => ({
        entry,
        place: `${orderBy === 'updated' ? entry.updated : entry.created} ${entry.id}`,
      }))
      .filter(({ place }) => !cursor || place < cursor)
      .sort((a, b) => (a.place < b.place ? 1 : -1));
    // A limit that is missing, zero or not a number falls back to the default.
    const page = entries.slice(0, Number(limit) || PAGE_SIZE);
    // The cursor is the sort key of the last entry, time and then ID, so entries of the same
    // moment still have a fixed order. It is sent only if more follow: 45 entries at 20 a page
    // give a cursor twice, and none with the last 5.
    return {
      data: page.map(({ entry }) => showNotification(world, reader, entry)),
      cursor: page.length < entries.length ? page.at(-1)?.place : undefined,
      unseen: countUnseen(world, reader, all),
      newestId: all[0]?.id,
    };
  });

  for (const [method, isRead] of [
    ['PUT', true],
    ['DELETE', false],
  ] as const) {
    server.route<{ Params: { id: string } }>({
      method,
      url: '/api/notifications/:id/read',
      handler: async (request, reply) => {
        const { reader, entry } = find(request, request.params.id);
        // Marking as unread also counts as an update, so under "updated" the entry moves up either
        // way.
        const updated = new Date().toISOString();
        world.notificationMarks.set(`${reader.id} ${entry.id}`, {
          updated,
          readAt: isRead ? updated : undefined,
        });
        return reply.code(204).send();
      },
    });
  }

  server.put<{ Body: { newestId?: string } | null }>('/api/notifications/seen', async (request, reply) => {
    const { reader, entry } = find(request, request.body?.newestId);
    const seen = world.notificationsSeen.get(reader.id) ?? '';
    // The boundary only moves forward; naming an older entry leaves it where it is.
    if (entry.created > seen) world.notificationsSeen.set(reader.id, entry.created);
    return reply.code(204).send();
  });
}
