import { api } from '../../core/api/api';
import type { FormFields } from '../../core/api/formBody';
import type { PendingCall } from '../../core/api/PendingCall';
import type { NativeFile } from '../../core/bridge/nativeBridge';
import { isAborted } from '../../core/errors/ApiError';
import { Emitter } from '../../core/events/Emitter';
import type { Conversation } from '../../core/records/conversation';
import { endWith, findLost, isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { getPartnerID, isTemporary, renewConversation } from '../records/conversations';
import { findEarlierConversation } from '../records/findEarlierConversation';
import { keepSentMessages } from '../records/messages';
import { type Draft, getDraft } from './drafts';
import { hasArrived, type LostMessage, noteAttempt, type Written } from './lostMessage';

/** A film takes its time on the way. */
const FILE_LIMIT_MS = 15 * 60_000;

/** Tells lists and views of a conversation in which a message has just been sent, whoever shows it by then. */
export const outbox = new Emitter<{ sent: Conversation }>();

/**
 * Sends what is written in a conversation, unless it is on its way already. Nobody needs to wait for it. What can't be
 * sent stays written. If nobody knows whether it was, the next try looks for it first.
 */
export async function sendDraft(conversation: Conversation): Promise<void> {
  const draft = getDraft(conversation);
  if (draft.isSending || !draft.isComplete) return;
  const { text, file } = draft;
  const sending = new AbortController();
  const earlier = isUnchanged(draft) ? draft.lost : undefined;
  draft.change({ sending });
  try {
    let sent = earlier && (await endWith(sending.signal, findEarlierTry(conversation, earlier)));
    if (!sent) {
      // Its writer may close the window before the answer comes.
      draft.change({ lost: { ...(earlier ?? noteAttempt(draft, conversation)), sent: Date.now() } });
      const deliver = isTemporary(conversation.id) ? begin : write;
      sent = await deliver(conversation, { text, file }, sending.signal);
    }
    // The phone may have delivered another photo meanwhile.
    draft.change({ text: '', file: draft.file === file ? null : draft.file, lost: undefined });
    outbox.emit('sent', sent);
  } catch (error) {
    // What its writer gives up may arrive all the same.
    if (!isAnswerLost(error) && !isAborted(error)) draft.change({ lost: earlier });
    // It may have come in while its answer was on the way.
    if (!settle(draft, conversation)) throw error;
  } finally {
    draft.change({ sending: undefined });
  }
}

/** Takes a message out of the field that has arrived although nobody said so. */
export function settleDraft(conversation: Conversation): void {
  const draft = getDraft(conversation);
  if (!draft.isSending) settle(draft, conversation);
}

function settle(draft: Draft, conversation: Conversation): boolean {
  if (!draft.lost || !hasArrived(draft.lost, conversation)) return false;
  draft.change({ lost: undefined, ...(isUnchanged(draft) && { text: '', file: null }) });
  return true;
}

/** Whether the draft still says what was lost; if not, it is another message. */
const isUnchanged = ({ text, file, lost }: Draft) => text === lost?.text && file === lost.file;

/** The conversation as soon as it holds a message that was lost. */
function findEarlierTry(conversation: Conversation, lost: LostMessage): Promise<Conversation | undefined> {
  const partnerID = getPartnerID(conversation) ?? '';
  return findLost(lost.sent, async () => {
    const now = isTemporary(conversation.id)
      ? await findEarlierConversation(partnerID)
      : renewConversation(conversation, await waitForAnswer(api.getConversation(conversation.id)));
    return now && hasArrived(lost, now) ? now : undefined;
  });
}

function begin(conversation: Conversation, written: Written, signal: AbortSignal): Promise<Conversation> {
  const others = { participantIDs: getPartnerID(conversation), type: 'direct' };
  const call = api.createConversation(conversation.installationID, ...createContent(written, others));
  return getAnswer(call, written, signal);
}

async function write(
  conversation: Conversation,
  written: Written,
  signal: AbortSignal,
): Promise<Conversation> {
  const call = api.sendMessage(conversation.id, ...createContent(written));
  // Some servers say no more than that they have the message.
  const { data = [] } = (await getAnswer(call, written, signal)) ?? {};
  keepSentMessages(conversation, { data });
  const lastMessage = data.at(-1);
  if (lastMessage) Object.assign(conversation, { lastMessage, changed: lastMessage.created });
  // Whoever writes brings the conversation back to the inbox.
  if (conversation.status) conversation.status.archived = false;
  return conversation;
}

function getAnswer<Answer>(
  call: PendingCall<Answer>,
  { file }: Written,
  signal: AbortSignal,
): Promise<Answer> {
  signal.addEventListener('abort', () => call.abort());
  return waitForAnswer(call, file ? FILE_LIMIT_MS : undefined);
}

/** A form with file and text, or the fields beside which the phone app sends its own file. */
function createContent(
  { text, file }: Written,
  others: FormFields = {},
): [content: FormData | FormFields, nativeFile?: NativeFile] {
  if (file && !(file instanceof File)) return [{ message: text, ...others }, file];
  const form = new FormData();
  if (file) form.append('message', file);
  if (text) form.append('message', text);
  for (const [name, value] of Object.entries(others)) form.append(name, String(value));
  return [form];
}
