/*
 * Lets people read and write in their conversations, mute or archive them for themselves, and
 * manage groups. Each route finds its conversation through one of two lookups: one asks that the
 * reader takes part, the other also that they administer it. Handlers then change the stored
 * conversation in place and answer with a fresh view of it or with an empty 204. Whoever removes
 * or demotes an administrator must pass the check for the last one first, because it counts the
 * members as they are before the change.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { MediaImage, MediaRecord } from '../../src/core/records/media';
import type { Backend } from '../Backend';
import {
  addMessage,
  administers,
  changeOf,
  findUnbegun,
  largestGroup,
  markRead,
  takesPart,
} from '../data/chats/conversations';
import { findGroup } from '../data/groups';
import { findPicture } from '../data/storePicture';
import type { StoredConversation } from '../data/World';
import { readerOf } from '../protocol/identity';
import { checkReaders, readMessage } from '../protocol/messages';
import { forbidden, missing, notFound } from '../protocol/ServerError';
import { openConversation, showMessage, showMessages, showParticipant } from '../show/showConversation';

type WithID = { Params: { id: string } };
type WithMember = { Params: { id: string; member: string } };
type Settings = WithID & {
  Body: { title?: string; image?: (MediaImage & Partial<MediaRecord>) | null } | null;
};

/** The reader's conversations, their messages and their members. */
export function conversations(server: FastifyInstance, { world }: Backend): void {
  // An ID that isn't stored gets a second chance with findUnbegun, so a conversation can be opened
  // before it is in the store. Someone who takes no part gets the same 404 as for an unknown ID.
  const find = (request: FastifyRequest<WithID>) => {
    const reader = readerOf(request);
    const { id } = request.params;
    const conversation = world.conversations.get(id) ?? findUnbegun(world, reader, id);
    if (!conversation || !takesPart(reader, conversation)) throw notFound('Conversation');
    return { reader, conversation };
  };
  // Membership is checked first: outsiders get a 404, and members without the role a 403.
  const findAdministered = (request: FastifyRequest<WithID>) => {
    const found = find(request);
    if (!administers(found.reader, found.conversation)) throw forbidden('Only administrators can do this');
    return found;
  };
  const done = (reply: FastifyReply) => reply.code(204).send();

  server.get<WithID>('/api/conversations/:id', async (request) => {
    const { reader, conversation } = find(request);
    return openConversation(world, reader, conversation);
  });

  server.delete<WithID>('/api/conversations/:id', async (request, reply) => {
    world.conversations.delete(findAdministered(request).conversation.id);
    return done(reply);
  });

  server.get<WithID & { Querystring: { before?: string } }>(
    '/api/conversations/:id/messages',
    async (request) => {
      const { reader, conversation } = find(request);
      return showMessages(world, reader, conversation, request.query.before);
    },
  );

  server.post<WithID>('/api/conversations/:id/messages', async (request) => {
    const { reader, conversation } = find(request);
    // Reading the message yields no parts when nothing usable was sent. Both this and the check of
    // the readers come before addMessage, so a refused message is never added.
    const { parts } = await readMessage(request, world);
    if (!parts.length) throw missing('message');
    checkReaders(world, reader, conversation);
    const message = addMessage(world, conversation, reader, parts);
    // The new message is wrapped as a page of one, the shape that clients already know from the
    // message list.
    return { data: [showMessage(world, reader, conversation, message)], links: {} };
  });

  server.post<WithID>('/api/conversations/:id/receipts', async (request, reply) => {
    const { reader, conversation } = find(request);
    markRead(reader, conversation);
    return done(reply);
  });

  // Both lists are sets of reader IDs on the conversation, so muting or archiving affects nobody
  // else. Adding an ID twice or deleting an absent one does no harm, so requests can be repeated.
  for (const [path, list] of [
    ['mute', 'mutedBy'],
    ['archive', 'archivedBy'],
  ] as const) {
    server.post<WithID>(`/api/conversations/:id/${path}`, async (request, reply) => {
      const { reader, conversation } = find(request);
      conversation[list].add(reader.id);
      return done(reply);
    });
    server.delete<WithID>(`/api/conversations/:id/${path}`, async (request, reply) => {
      const { reader, conversation } = find(request);
      conversation[list].delete(reader.id);
      return done(reply);
    });
  }

  server.put<Settings>('/api/conversations/:id/settings', async (request, reply) => {
    const { conversation } = findAdministered(request);
    const { title, image } = request.body ?? {};
    // A title that is left out keeps the old one; a blank one is refused.
    if (title !== undefined && !title.trim()) throw missing('title');
    conversation.title = title ?? conversation.title;
    // There are three cases: an image replaces the picture, null removes it, and leaving the field
    // out keeps what is there.
    if (image) {
      // The client sends back a media record, from which the address of the original is preferred.
      // The picture must already be known to findPicture; it isn't uploaded here.
      const picture = await findPicture(world, image.original?.url ?? image.resourceInfo?.url ?? '');
      if (!picture) throw missing('image');
      conversation.image = picture;
    } else if (image === null) conversation.image = null;
    return done(reply);
  });

  server.put<WithMember>('/api/conversations/:id/participants/:member', async (request) => {
    const { reader, conversation } = findAdministered(request);
    const { member } = request.params;
    const person = world.people.get(member);
    // A member is either a person or a whole group, so both are looked up before the ID is
    // refused.
    if (!person && !findGroup(member)) throw notFound('Participant');
    if (person?.config.chatOptOut) throw forbidden('This colleague does not use the chat');
    const { participantIDs } = conversation;
    // Adding somebody who is already in changes nothing and shows them as they are. The limit is
    // tested inside, so a repeated request succeeds in a full group as well.
    if (!participantIDs.includes(member)) {
      if (participantIDs.length >= largestGroup) throw forbidden(`A group has room for ${largestGroup}`);
      // What was written before is not new to them.
      conversation.readUntil.set(member, changeOf(conversation));
      // People go to the end of the list and groups to its front.
      if (person) participantIDs.push(member);
      else participantIDs.unshift(member);
    }
    return showParticipant(world, reader, conversation, member);
  });

  server.delete<WithMember>('/api/conversations/:id/participants/:member', async (request, reply) => {
    const { reader, conversation } = find(request);
    const { member } = request.params;
    if (conversation.type === 'direct') throw forbidden('Two people stay together');
    // Leaving needs no special role, but removing somebody else does.
    if (member !== reader.id) findAdministered(request);
    checkLastAdmin(conversation, member);
    // This builds a new array, so a reference taken earlier still holds the old members.
    conversation.participantIDs = conversation.participantIDs.filter((id) => id !== member);
    conversation.adminIDs.delete(member);
    // The last one to leave takes the conversation along, as nobody could open it any more.
    if (!conversation.participantIDs.length) world.conversations.delete(conversation.id);
    return done(reply);
  });

  server.post<WithMember>('/api/conversations/:id/participants/:member/admin', async (request) => {
    const { reader, conversation } = findAdministered(request);
    const { member } = request.params;
    // The ID has to be in the list itself, so somebody who belongs only through a group can't be
    // promoted.
    if (!conversation.participantIDs.includes(member)) throw notFound('Participant');
    conversation.adminIDs.add(member);
    return showParticipant(world, reader, conversation, member);
  });

  server.delete<WithMember>('/api/conversations/:id/participants/:member/admin', async (request, reply) => {
    const { conversation } = findAdministered(request);
    const { member } = request.params;
    checkLastAdmin(conversation, member);
    conversation.adminIDs.delete(member);
    return done(reply);
  });
}

/** A group needs somebody who looks after it, as long as others are in it. */
function checkLastAdmin({ adminIDs, participantIDs }: StoredConversation, member: string): void {
  // With one administrator among three members, isLast is true and 3 > 1, so they have to stay.
  // Alone in the group, 1 > 1 is false: they may leave, and the empty conversation is deleted.
  const isLast = adminIDs.size === 1 && adminIDs.has(member);
  if (isLast && participantIDs.length > 1) throw forbidden('The last administrator has to stay');
}
