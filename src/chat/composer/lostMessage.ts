import type { NativeFile } from '../../core/bridge/nativeBridge';
import type { Conversation, Message } from '../../core/records/conversation';
import { foldBlanks } from '../../core/requests/lostAnswer';
import { getPartKind, getParts, getPartText } from '../records/messageParts';
import { getMessageKey, isOwn } from '../records/messages';

export interface Written {
  text: string;
  /** From the browser, or from the phone app. */
  file: File | NativeFile | null;
}

/** A message that was sent without an answer: the server may have it or not. */
export interface LostMessage extends Written {
  sent: number;
  /** The messages that were there before it. */
  known: string[];
}

/** So far, the clocks of server and device may differ. */
const CLOCK_DIFFERENCE_MS = 60 * 60_000;

const getMessages = ({ messages }: Conversation) => messages?.data ?? [];

/** What is to be known of a message when it goes, in case its answer gets lost. */
export function noteAttempt({ text, file }: Written, conversation: Conversation): LostMessage {
  return { text, file, sent: Date.now(), known: getMessages(conversation).map(getMessageKey) };
}

/** Whether a message that was lost stands among those of its conversation. */
export function hasArrived(lost: LostMessage, conversation: Conversation): boolean {
  const isIt = (message: Message) => {
    const parts = getParts(message);
    const words = parts.map(getPartText).filter((text) => text !== undefined);
    const hasFile = parts.some((part) => getPartKind(part) && getPartText(part) === undefined);
    return (
      isOwn(message) &&
      !lost.known.includes(getMessageKey(message)) &&
      Date.parse(message.created) > lost.sent - CLOCK_DIFFERENCE_MS &&
      hasFile === Boolean(lost.file) &&
      foldBlanks(words.join('')) === foldBlanks(lost.text)
    );
  };
  return getMessages(conversation).some(isIt);
}
