import { api } from '../../core/api/api';
import type { FormFields } from '../../core/api/formBody';
import type { NativeFile } from '../../core/bridge/nativeBridge';
import { Emitter } from '../../core/events/Emitter';
import type { Conversation } from '../../core/records/conversation';
import { getPartnerID, isTemporary } from '../records/conversations';
import { keepSentMessages } from '../records/messages';
import { type Draft, getDraft } from './drafts';

/** Tells lists and views of a conversation in which a message has just been sent, whoever shows it by then. */
export const outbox = new Emitter<{ sent: Conversation }>();

/**
 * Sends what is written in a conversation, unless it is on its way already. Nobody needs to wait for it. What can't be
 * sent stays written.
 */
export async function sendDraft(conversation: Conversation): Promise<void> {
  const draft = getDraft(conversation);
  if (draft.isSending || !draft.isComplete) return;
  const { file } = draft;
  draft.change({ isSending: true });
  try {
    const sent = await (isTemporary(conversation.id) ? begin : write)(conversation, draft);
    // The phone may have delivered another photo meanwhile.
    draft.change({ text: '', file: draft.file === file ? null : draft.file });
    outbox.emit('sent', sent);
  } finally {
    draft.change({ isSending: false });
  }
}

function begin(conversation: Conversation, draft: Draft): PromiseLike<Conversation> {
  const others = { participantIDs: getPartnerID(conversation), type: 'direct' };
  return api.createConversation(conversation.installationID, ...createContent(draft, others));
}

async function write(conversation: Conversation, draft: Draft): Promise<Conversation> {
  const page = await api.sendMessage(conversation.id, ...createContent(draft));
  keepSentMessages(conversation, page);
  const lastMessage = page.data.at(-1);
  if (lastMessage) Object.assign(conversation, { lastMessage, changed: lastMessage.created });
  // Whoever writes brings the conversation back to the inbox.
  if (conversation.status) conversation.status.archived = false;
  return conversation;
}

/** A form with file and text, or the fields beside which the phone app sends its own file. */
function createContent(
  { text, file }: Draft,
  others: FormFields = {},
): [content: FormData | FormFields, nativeFile?: NativeFile] {
  if (file && !(file instanceof File)) return [{ message: text, ...others }, file];
  const form = new FormData();
  if (file) form.append('message', file);
  if (text) form.append('message', text);
  for (const [name, value] of Object.entries(others)) form.append(name, String(value));
  return [form];
}
