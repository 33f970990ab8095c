import { api } from '../../core/api/api';
import type { Conversation } from '../../core/records/conversation';
import { waitForAnswer } from '../../core/requests/lostAnswer';

/** Looks for what somebody has written with a colleague before, which the list may not have come to yet. */
export async function findEarlierConversation(colleagueID: string): Promise<Conversation | undefined> {
  const { links } = await waitForAnswer(api.getUser(colleagueID));
  const conversationID = links?.conversation?.href.split(/[?#]/)[0].split('/').at(-1);
  const conversation = conversationID ? await waitForAnswer(api.getConversation(conversationID)) : undefined;
  return conversation?.messages?.data.length ? conversation : undefined;
}
