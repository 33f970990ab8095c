import { featureFlags } from '../../core/environment/featureFlags';
import type { Conversation } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { nameConversation } from '../../toolkit/names/names';
import { getPreview } from '../list/describeMessage';
import { getMessageKey } from '../records/messages';
import { Beep } from './Beep';

interface Known {
  get: (id: string) => Conversation | undefined;
  /** The conversation that is open. */
  openID?: string;
}

/** What screen readers say of a new message. */
export interface SpokenMessage {
  id: string;
  text: string;
}

const getReportedCount = (conversation?: Conversation) => conversation?.unreadMessagesCount ?? 0;

/**
 * Plays a sound when conversations have got messages that nobody is looking at. Answers what screen readers say of them;
 * the open conversation speaks for itself.
 */
export function announceMessages(conversations: Conversation[], { get, openID }: Known): SpokenMessage[] {
  const news = conversations.filter(
    (conversation) => getReportedCount(conversation) > getReportedCount(get(conversation.id)),
  );
  const others = news.filter(({ id }) => id !== openID);
  const isHeard = vel.appState === 'active' ? others.length : news.length;
  const mayPlay = !vel.mobile && featureFlags.has('preview_chat_sounds') && vel.browser !== 'safari';
  if (isHeard && mayPlay) new Beep();
  return others.map(describe);
}

function describe(conversation: Conversation): SpokenMessage {
  const { id, lastMessage } = conversation;
  const name = nameConversation(conversation, { noTrailingWhitespace: true });
  if (!lastMessage) return { id, text: name };
  return { id: getMessageKey(lastMessage), text: `${name}. ${getPreview(lastMessage)}` };
}
