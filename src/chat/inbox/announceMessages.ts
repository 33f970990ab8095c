import type { Conversation } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { Beep } from './Beep';

interface Known {
  get: (id: string) => Conversation | undefined;
  /** The conversation that is open. */
  openID?: string;
}

const countUnread = (conversation?: Conversation) => conversation?.unreadMessagesCount ?? 0;

/** Plays a sound when conversations have got messages that nobody is looking at. */
export function announceMessages(conversations: Conversation[], { get, openID }: Known): void {
  const isNews = (conversation: Conversation) =>
    countUnread(conversation) > countUnread(get(conversation.id)) &&
    (vel.appState !== 'active' || conversation.id !== openID);
  const mayPlay = authMgr.hasFlag('preview_chat_sounds') && vel.browser !== 'safari';
  if (mayPlay && conversations.some(isNews)) new Beep();
}
