import { api } from '../../core/api/api';
import type { Conversation } from '../../core/records/conversation';
import type { User } from '../../core/records/user';

/** Looks for what somebody has written with a colleague before, if the list hasn't come to it yet. */
export async function findEarlierConversation({ id }: User): Promise<Conversation | undefined> {
  try {
    const { links } = await api.getUser(id);
    const conversationID = links?.conversation?.href.split(/[?#]/)[0].split('/').at(-1);
    const conversation = conversationID ? await api.getConversation(conversationID) : undefined;
    return conversation?.messages?.data.length ? conversation : undefined;
  } catch (error) {
    // It shows with the next message.
    console.info('The earlier conversation could not be loaded', error);
    return undefined;
  }
}
