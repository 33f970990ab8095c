import type { Conversation } from '../records/conversation';
import { sections } from './sections';

const { conversations } = sections;

/** Keeps a conversation of a chat installation. */
export function saveConversation(conversation?: Conversation | null, ownerID?: string | null): void {
  if (!conversation?.id || !ownerID) return;
  const owned = conversations.get(ownerID) ?? new Map<string, Conversation>();
  conversations.set(ownerID, owned.set(conversation.id, conversation));
}

export function removeConversation(id?: string | null, ownerID?: string | null): void {
  conversations.get(ownerID ?? '')?.delete(id ?? '');
}

export function getConversation(id?: string | null, ownerID?: string | null): Conversation | null {
  return conversations.get(ownerID ?? '')?.get(id ?? '') ?? null;
}

/** A chat installation's conversations in the order in which they were first saved. */
export function getConversations(ownerID?: string | null): Conversation[] {
  return [...(conversations.get(ownerID ?? '')?.values() ?? [])];
}

/** The conversations that begin with their first message, which nobody has sent yet. */
export function getTemporaryConversations(ownerID?: string | null): Conversation[] {
  return [...(conversations.get(ownerID ?? '') ?? [])]
    .filter(([id]) => id.includes('new-'))
    .map(([, conversation]) => conversation);
}

/** Forgets all conversations of a chat installation. */
export function cleanConversations(ownerID?: string | null): void {
  conversations.get(ownerID ?? '')?.clear();
}
