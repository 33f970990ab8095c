import type { Conversation, MessagePage, Participant } from '../records/conversation';
import type { MediaImage, MediaRecord } from '../records/media';
import type { PagedList, Paging } from '../records/paging';
import type { Group, User } from '../records/user';
import { path } from '../requests/path';
import { call } from './call';
import { type FormFields, type PickedFile, withFile } from './formBody';
import type { PendingCall } from './PendingCall';

/** Under this name a file from the phone app travels beside the text; a browser sends both as "message". */
const NATIVE_FILE = 'attachment';

/** The newest messages come with it; `extended` asks for what the group's settings need too. */
export function getConversation(id: string, extended?: boolean): PendingCall<Conversation> {
  return call(path`conversations/${id}`, { extended });
}

/** Opens a group, or a conversation of two with its first message. */
export function createConversation(
  installationID: string,
  content: { participantIDs: string[]; type: 'group' } | FormData | FormFields,
  nativeFile?: PickedFile | null,
): PendingCall<Conversation> {
  const body = withFile(content, NATIVE_FILE, nativeFile);
  return call(path`installations/${installationID}/conversations`, body, { type: 'POST' });
}

/** Sends a text, a file or both; the answer holds the new message. */
export function sendMessage(
  conversationID: string,
  content: FormData | FormFields,
  nativeFile?: PickedFile | null,
): PendingCall<MessagePage> {
  const body = withFile(content, NATIVE_FILE, nativeFile);
  return call(path`conversations/${conversationID}/messages`, body, { type: 'POST' });
}

/** Tells that the user has read the conversation. */
export function sendConversationReceipt(id: string, receipt: { type: 'read' }): PendingCall<void> {
  return call(path`conversations/${id}/receipts`, receipt, { type: 'POST' });
}

export function updateGroupMeta(
  conversationID: string,
  meta: { title: string } | { image: MediaImage | MediaRecord | null },
): PendingCall<void> {
  return call(path`conversations/${conversationID}/settings`, meta, { type: 'PUT' });
}

/** Adds a user or a user group. */
export function addParticipant(conversationID: string, id: string): PendingCall<Participant> {
  return call(path`conversations/${conversationID}/participants/${id}`, undefined, { type: 'PUT' });
}

export function removeParticipant(conversationID: string, id: string): PendingCall<void> {
  return call(path`conversations/${conversationID}/participants/${id}`, undefined, { type: 'DELETE' });
}

export interface ChatAccessorsQuery<Type extends 'users' | 'groups'> {
  installationId: string;
  type: Type;
  options?: Paging & { query?: string };
}

/** The users or groups that can use a chat. */
export function getChatAccessors<Type extends 'users' | 'groups'>({
  installationId,
  type,
  options,
}: ChatAccessorsQuery<Type>): PendingCall<PagedList<Type extends 'users' ? User : Group>> {
  return call(path`installations/${installationId}/chat-accessors/${type}`, options);
}
