import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { isAborted } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import type { Conversation } from '../../core/records/conversation';
import { isAnswerLost, waitForAnswer } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';

/** By their chat, the conversations that were known before a group was sent whose answer hasn't come. */
const unanswered = new Map<string, Set<string>>();

/**
 * Opens a group on the server, but not a second time: where an answer was lost, the group may stand in the inbox already.
 * `onSend` gets the call, which can be given up.
 */
export async function createGroup(
  installationID: string,
  participantIDs: string[],
  onSend: (call: PendingCall<Conversation>) => void,
): Promise<Conversation> {
  const known =
    unanswered.get(installationID) ??
    new Set(cacheMgr.getConversations(installationID).map((conversation) => conversation.id));
  if (unanswered.has(installationID)) {
    const created = (await loadNewest(installationID)).find(
      (conversation) => !known.has(conversation.id) && isNewGroupOf(participantIDs, conversation),
    );
    unanswered.delete(installationID);
    if (created) return created;
  }
  unanswered.set(installationID, known);
  const call = api.createConversation(installationID, { participantIDs, type: 'group' });
  onSend(call);
  try {
    const conversation = await waitForAnswer(call);
    unanswered.delete(installationID);
    return conversation;
  } catch (error) {
    if (!isAnswerLost(error) && !isAborted(error)) unanswered.delete(installationID);
    throw error;
  }
}

async function loadNewest(installationID: string): Promise<Conversation[]> {
  const installation =
    authMgr.getInstallation(installationID) ?? (await waitForAnswer(api.getInstallation(installationID)));
  const call = linkStore.performAction<{ data?: Conversation[] }>(installation, 'inbox', { limit: 15 });
  return (call && (await waitForAnswer(call)).data) ?? [];
}

/** Whether nobody has written in the group yet, and the same people are in it. */
function isNewGroupOf(participantIDs: string[], conversation: Conversation): boolean {
  const others = (conversation.participantIDs ?? []).filter((id) => id !== authMgr.getUserId());
  return (
    conversation.type === 'group' &&
    !conversation.lastMessage &&
    others.length === participantIDs.length &&
    others.every((id) => participantIDs.includes(id))
  );
}
