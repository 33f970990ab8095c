/*
 * Shows the channels with what the reader may do about them, and stores the choice of which to
 * read. The choice is kept on the person the other way round, as a list of the channels they have
 * left. Channels that demand acknowledgement are exempt in both directions: no right to leave them
 * is offered, and a request that omits them does not count as leaving.
 */
import type { FastifyInstance } from 'fastify';
import type { ChannelStructureItem } from '../../src/core/records/post';
import type { Backend } from '../Backend';
import { follows } from '../data/feed';
import type { Person, StoredChannel } from '../data/World';
import { readerOf } from '../protocol/identity';
import { missing, notFound } from '../protocol/ServerError';

/** Which channels people read, as they choose it themselves. What they must take note of they can't leave. */
export function subscriptions(server: FastifyInstance, { world }: Backend): void {
  const showChannel = (reader: Person, id: string): ChannelStructureItem => {
    const { title, acknowledging } = world.channels.get(id) as StoredChannel;
    // Offers only the step that changes something: those who follow the channel can leave it, the
    // others can join.
    const ownRight = follows(reader, id) ? 'UNSUBSCRIBE' : 'SUBSCRIBE';
    return {
      installationID: id,
      type: 'channel',
      localization: title,
      rights: ['VIEW_SUBSCRIPTION', ...(acknowledging ? [] : [ownRight])],
    };
  };

  // The first news page has all channels; the others are its folders.
  server.get('/api/channels/structure', async (request): Promise<ChannelStructureItem[]> => {
    const reader = readerOf(request);
    const [all, ...folders] = world.newsPages;
    // Channels in a folder are left out at the top level. If the first page has a, b and c and a
    // folder has b, the answer is a, c and the folder with b.
    const inFolders = folders.flatMap(({ channelIDs }) => channelIDs);
    return [
      ...all.channelIDs.filter((id) => !inFolders.includes(id)).map((id) => showChannel(reader, id)),
      ...folders.map(({ title, channelIDs }) => ({
        type: 'folder' as const,
        localization: title,
        children: channelIDs.map((id) => showChannel(reader, id)),
      })),
    ];
  });

  server.put<{ Body: { channelIDs?: string[] } | null }>(
    '/api/users/me/subscriptions',
    async (request, reply) => {
      const reader = readerOf(request);
      const { channelIDs = [] } = request.body ?? {};
      // An empty list is refused like a missing one, so nobody can leave everything this way.
      if (channelIDs.length === 0) throw missing('channelIDs');
      // One unknown id refuses the whole request, before anything is changed.
      if (!channelIDs.every((id) => world.channels.has(id))) throw notFound('Channel');
      // Replaces the earlier list completely. With channels a, b and an acknowledging c, a request
      // for a alone stores b; c is not stored although it was not named.
      reader.leftChannelIDs = [...world.channels.values()]
        .filter(({ id, acknowledging }) => !acknowledging && !channelIDs.includes(id))
        .map(({ id }) => id);
      return reply.code(204).send();
    },
  );
}
