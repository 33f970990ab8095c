import type { FastifyRequest } from 'fastify';
import type { MessagePart } from '../../src/core/records/conversation';
import { filePart, textPart } from '../data/chats/messageParts';
import { storeFile } from '../data/storeFile';
import { storePicture } from '../data/storePicture';
import type { Person, StoredConversation, Upload, World } from '../data/World';
import { forbidden } from './ServerError';

/** What a client sends to write a message, or to open a conversation. */
interface SentMessage {
  type?: unknown;
  participantIDs: string[];
  /** The file comes before the words. */
  parts: MessagePart[];
}

/** Reads a form, in which the file may have any name, or a record without a file. */
export async function readMessage(request: FastifyRequest, world: World): Promise<SentMessage> {
  const fields = new Map<string, unknown>();
  const files: MessagePart[] = [];
  if (request.isMultipart()) {
    for await (const part of request.parts()) {
      if (part.type === 'field') fields.set(part.fieldname, part.value);
      else {
        const bytes = await part.toBuffer();
        files.push(await keepFile(world, { name: part.filename, mimeType: part.mimetype, bytes }));
      }
    }
  } else for (const [name, value] of Object.entries(request.body ?? {})) fields.set(name, value);

  const text = String(fields.get('message') ?? '');
  return {
    type: fields.get('type'),
    participantIDs: [fields.get('participantIDs') ?? []].flat().map(String),
    parts: text.trim() || (text && files.length) ? [...files, textPart(text)] : files,
  };
}

async function keepFile(world: World, upload: Upload): Promise<MessagePart> {
  const { mimeType } = upload;
  const picture = await storePicture(world, upload);
  if (picture) return filePart(picture.record);
  if (mimeType.startsWith('video/')) return filePart(storeFile(world, 'video', upload));
  // A drawing or a photo that browsers can't show is a file like any other.
  const plainType = mimeType.startsWith('image/') ? 'application/octet-stream' : mimeType;
  return filePart(storeFile(world, 'raw', { ...upload, mimeType: plainType }));
}

/** Refuses what nobody would get: the others have gone, or don't want to be written to. */
export function checkReaders(
  world: World,
  writer: Person,
  { type, participantIDs }: StoredConversation,
): void {
  if (type === 'group') return;
  const partner = world.people.get(participantIDs.find((id) => id !== writer.id) ?? '');
  if (!partner) throw forbidden('Nobody is left to read this');
  if (partner.config.chatOptOut) throw forbidden('This colleague does not use the chat');
}
