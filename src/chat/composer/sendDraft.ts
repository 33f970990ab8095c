import { api } from '../../core/api/api';
import type { FormFields } from '../../core/api/formBody';
import type { PendingCall } from '../../core/api/PendingCall';
import type { NativeFile } from '../../core/bridge/nativeBridge';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { isAborted } from '../../core/errors/ApiError';
import { Emitter } from '../../core/events/Emitter';
import type { Conversation } from '../../core/records/conversation';
import { endWith, findLost, getLostTime, waitForAnswer } from '../../core/requests/lostAnswer';
import { wait } from '../../core/util/common';
import { getPartnerID, isTemporary, renewConversation } from '../records/conversations';
import { findEarlierConversation } from '../records/findEarlierConversation';
import { keepSentMessages } from '../records/messages';
import type { Outgoing } from './Draft';
import { getDraft } from './drafts';
import { hasArrived, type LostMessage, noteAttempt, type Written } from './lostMessage';

/** A film takes its time on the way. */
const FILE_LIMIT_MS = 15 * 60_000;

/** So soon, people have begun their next message if they write on. */
const PAUSE_MS = 1000;

/** Tells lists and views of a conversation in which a message has just been sent, whoever shows it by then. */
export const outbox = new Emitter<{ sent: Conversation }>();

/**
 * Sends what is written in a conversation, after what is on its way there already. Nobody needs to wait for it. What can't
 * be sent comes back into its field, with all that was to follow it. If nobody knows whether it was sent, the next try
 * looks for it first.
 */
export async function sendDraft(conversation: Conversation): Promise<void> {
  const draft = getDraft(conversation);
  const { isSending } = draft;
  draft.takeOut();
  if (isSending) return;
  let place = conversation;
  for (let [message] = draft.outgoing; message; [message] = draft.outgoing) {
    const sent = await deliver(message, place).catch(async (error) => {
      // Words that came back at once would stand where their writer goes on.
      if (!draft.text && !isAborted(error)) await wait(PAUSE_MS);
      // It may have come in while its answer was on the way.
      if (message.lost && hasArrived(message.lost, place)) return place;
      draft.takeBack(message);
      throw error;
    });
    draft.change({ outgoing: draft.outgoing.slice(1) });
    outbox.emit('sent', sent);
    // Lists have a record of their own for a conversation that has just begun.
    place = cacheMgr.getConversation(sent.id, sent.installationID) ?? sent;
  }
}

/** Takes a message out of the field that has arrived although nobody said so. */
export function settleDraft(conversation: Conversation): void {
  const draft = getDraft(conversation);
  if (draft.lost && hasArrived(draft.lost, conversation)) draft.dropLost();
}

/** Sends a message unless it is there already; answers its conversation. */
async function deliver(message: Outgoing, conversation: Conversation): Promise<Conversation> {
  const { lost: earlier, run } = message;
  const found = earlier && (await endWith(run.signal, findEarlierTry(conversation, earlier)));
  if (found) return found;
  const sent = Date.now();
  const attempt = { ...(earlier ?? noteAttempt(message, conversation)), file: message.file, sent };
  // Its writer may close the window before the answer comes.
  message.lost = attempt;
  try {
    const send = isTemporary(conversation.id) ? begin : write;
    return await send(conversation, message, run.signal);
  } catch (error) {
    // What its writer gives up may arrive all the same.
    const time = isAborted(error) ? sent : getLostTime(error, sent);
    message.lost = time === undefined ? earlier : { ...attempt, sent: time };
    throw error;
  }
}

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
