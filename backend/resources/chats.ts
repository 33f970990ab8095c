/*
 * Serves one chat installation: two lists of the reader's conversations, a route that begins a
 * conversation, and searches for the people and groups that can be added. Each route passes its ID
 * through the shared lookup, so an ID that belongs to no chat is refused. Beginning a conversation
 * branches on its type: a group is created and stored afresh, while a direct message goes into
 * whatever conversation the two people already share. Conversations live in the shared world,
 * where the conversation routes find them again by ID.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import {
  addMessage,
  conversationsOf,
  createConversation,
  findDirect,
  largestGroup,
} from '../data/chats/conversations';
import { findPeople } from '../data/findPeople';
import { findGroup, findGroups } from '../data/groups';
import { readerOf } from '../protocol/identity';
import { checkReaders, readMessage } from '../protocol/messages';
import { addressOf, pageOf } from '../protocol/paging';
import { forbidden, missing, notFound } from '../protocol/ServerError';
import { etagOf } from '../show/etagOf';
import { openConversation, showConversation } from '../show/showConversation';
import { showGroup } from '../show/showGroup';
import { showUser } from '../show/showUser';

type WithID = { Params: { id: string } };

/** The chats of the menu: who can be written to, and the reader's conversations. */
export function chats(server: FastifyInstance, { world }: Backend): void {
  // Pages of other plugins are in the same map. An unknown ID gives undefined, which differs from
  // 'chat' too, so both cases end in the same 404.
  const find = (request: FastifyRequest<WithID>) => {
    const chat = world.pages.get(request.params.id);
    if (chat?.pluginID !== 'chat') throw notFound('Chat');
    return chat;
  };

  for (const list of ['inbox', 'archive']) {
    server.get<WithID>(`/api/installations/:id/${list}`, async (request) => {
      const reader = readerOf(request);
      // Both lists share one test. For a conversation the reader has not archived, has() is false:
      // the inbox compares false with false and keeps it, the archive compares false with true and
      // drops it.
      const conversations = conversationsOf(world, reader, find(request).id).filter(
        ({ archivedBy }) => archivedBy.has(reader.id) === (list === 'archive'),
      );
      const page = pageOf(conversations, addressOf(request), (conversation) =>
        showConversation(world, reader, conversation),
      );
      // The tag is computed from the page before it is added to the answer, so it depends on
      // nothing but what is shown. It covers this page, not the whole list.
      return { ...page, etag: etagOf(page) };
    });
  }

  server.post<WithID>('/api/installations/:id/conversations', async (request) => {
    const reader = readerOf(request);
    const installationID = find(request).id;
    const { type, participantIDs, parts } = await readMessage(request, world);
    if (type === 'group') {
      // The reader is put back as first participant below. Removing them here avoids listing them
      // twice and lets a group of nobody but the reader be refused.
      const others = participantIDs.filter((id) => id !== reader.id);
      // The length has to be tested separately, because every() is true for an empty list.
      if (!others.length || !others.every((id) => world.people.has(id) || findGroup(id))) {
        throw missing('participantIDs');
      }
      // The reader takes a place as well, so as many others as largestGroup would already be one
      // too many.
      if (others.length >= largestGroup) throw forbidden(`A group has room for ${largestGroup}`);
      const conversation = createConversation({
        installationID,
        type,
        participantIDs: [reader.id, ...others],
        adminIDs: new Set([reader.id]),
      });
      world.conversations.set(conversation.id, conversation);
      return openConversation(world, reader, conversation);
    }
    // A direct conversation looks at the first ID alone. Without one, the lookup finds nobody and
    // the request is refused as incomplete.
    const partner = world.people.get(participantIDs[0] ?? '');
    if (!partner || partner === reader) throw missing('participantIDs');
    if (!parts.length) throw missing('message');
    const conversation = findDirect(world, installationID, reader, partner);
    // This has to come before addMessage, so that a refusal leaves no message behind.
    checkReaders(world, reader, conversation);
    addMessage(world, conversation, reader, parts);
    return openConversation(world, reader, conversation);
  });

  // Everybody in the company can use every chat.
  server.get<WithID>('/api/installations/:id/chat-accessors/users', async (request) => {
    readerOf(request);
    find(request);
    const address = addressOf(request);
    return pageOf(findPeople(world, address.searchParams.get('query')), address, showUser);
  });
  server.get<WithID>('/api/installations/:id/chat-accessors/groups', async (request) => {
    readerOf(request);
    find(request);
    const address = addressOf(request);
    return pageOf(findGroups(address.searchParams.get('query')), address, (group) => showGroup(world, group));
  });
}
