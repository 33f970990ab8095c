import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { isAborted } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import type { Conversation } from '../../core/records/conversation';
import { endWith, findLost, getLostTime, waitForAnswer } from '../../core/requests/lostAnswer';
import { authMgr } from '../../core/session/authMgr';

interface UnansweredGroup {
  /** The conversations that were known before it was first sent. */
  known: Set<string>;
  /** How long it may take to appear, as `findLost` wants to know it. */
  sent: number;
}

/** Groups whose answer hasn't come, by their chat and the people in them. */
const unanswered = new Map<string, UnansweredGroup>();

/**
 * Opens a group on the server, but not a second time: where an answer was lost or not waited for, the group may stand in
 * the inbox already. Nothing comes of a group that the signal gives up while it is looked for.
 */
export async function createGroup(
  installationID: string,
  participantIDs: string[],
  signal: AbortSignal,
): Promise<Conversation> {
  const key = [installationID, ...participantIDs.toSorted()].join();
  const earlierTry = unanswered.get(key);
  if (earlierTry) {
    const isIt = (conversation: Conversation) =>
      !earlierTry.known.has(conversation.id) && isNewGroupOf(participantIDs, conversation);
    const look = async () => {
      signal.throwIfAborted();
      return (await loadNewest(installationID)).find(isIt);
    };
    const created = await endWith(signal, findLost(earlierTry.sent, look));
    unanswered.delete(key);
    if (created) return created;
  }
  const known = earlierTry?.known ?? new Set(cacheMgr.getConversations(installationID).map(({ id }) => id));
  const now = Date.now();
  unanswered.set(key, { known, sent: now });
  const call = api.createConversation(installationID, { participantIDs, type: 'group' });
  signal.addEventListener('abort', () => call.abort());
  try {
    const conversation = await waitForAnswer(call);
    unanswered.delete(key);
    return conversation;
  } catch (error) {
    const sent = isAborted(error) ? now : getLostTime(error, now);
    if (sent === undefined) unanswered.delete(key);
    else unanswered.set(key, { known, sent });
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
