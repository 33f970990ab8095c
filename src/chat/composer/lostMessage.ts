import type { NativeFile } from '../../core/bridge/nativeBridge';
import type { Conversation, Message } from '../../core/records/conversation';
import { foldBlanks } from '../../core/requests/lostAnswer';
import { getPartKind, getParts, getPartText } from '../records/messageParts';
import { getMessageKey, isOwn, timeOf } from '../records/messages';

export interface Written {
  text: string;
  /** From the browser, or from the phone app. */
  file: File | NativeFile | null;
}

/** A message that was sent without an answer: the server may have it or not. */
export interface LostMessage extends Written {
  sent: number;
  /** The newest message before it; the inbox knows that before the conversation has loaded. */
  last?: Message;
}

/** So far, the clocks of server and device may differ. */
const CLOCK_DIFFERENCE_MS = 60 * 60_000;

/** What is to be known of a message when it goes, in case its answer gets lost. */
export function noteAttempt({ text, file }: Written, { messages, lastMessage }: Conversation): LostMessage {
  const known = [messages?.data.at(-1), lastMessage].filter((message) => message !== undefined);
  const [last] = known.sort((first, second) => timeOf(second) - timeOf(first));
  return { text, file, sent: Date.now(), last };
}

/** Whether a message that was lost stands among those of its conversation. */
export function hasArrived({ text, file, sent, last }: LostMessage, { messages }: Conversation): boolean {
  const isLater = (message: Message) =>
    timeOf(message) > sent - CLOCK_DIFFERENCE_MS &&
    (!last || (timeOf(message) >= timeOf(last) && getMessageKey(message) !== getMessageKey(last)));
  const isIt = (message: Message) => {
    const parts = getParts(message);
    const words = parts.map(getPartText).filter((text) => text !== undefined);
    const hasFile = parts.some((part) => getPartKind(part) && getPartText(part) === undefined);
    return (
      isOwn(message) &&
      isLater(message) &&
      hasFile === Boolean(file) &&
      foldBlanks(words.join('')) === foldBlanks(text)
    );
  };
  return messages?.data.some(isIt) ?? false;
}
