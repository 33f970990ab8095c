import type { NativeFile } from '../../core/bridge/nativeBridge';
import type { Conversation, Message, MessagePart } from '../../core/records/conversation';
import { foldBlanks, getEarliestTime } from '../../core/requests/lostAnswer';
import { getPartKind, getParts, getPartText } from '../records/messageParts';
import { isOwn } from '../records/messages';

/** From the browser, or from the phone app. */
export type ChosenFile = File | NativeFile;

/** One message, as it is sent. */
export interface Written {
  text: string;
  file: ChosenFile | null;
}

/** A message that was sent without an answer: the server may have it or not. */
export interface LostMessage extends Written {
  /** When it was last sent. */
  sent: number;
  /** Messages that are older than that are others. */
  since: string;
}

/** What is to be known of a message when it goes, in case its answer gets lost. */
export function noteAttempt({ text, file }: Written, { messages, lastMessage }: Conversation): LostMessage {
  // The inbox knows the last message before the conversation has loaded.
  const known = [...(messages?.data ?? []), ...(lastMessage ? [lastMessage] : [])];
  return { text, file, sent: Date.now(), since: getEarliestTime(known) };
}

/** Whether a part can hold the file that was sent. The phone app tells neither name nor size of its own. */
function isFileOf({ attachment }: MessagePart, file: Written['file']): boolean {
  if (!(file instanceof File)) return Boolean(file);
  const { name = file.name, resourceInfo } = attachment ?? {};
  return name === file.name && (resourceInfo?.bytes ?? file.size) === file.size;
}

/** Whether a message that was lost stands among those of its conversation. */
export function hasArrived({ text, file, since }: LostMessage, { messages }: Conversation): boolean {
  const isIt = (message: Message) => {
    const parts = getParts(message);
    const words = parts.map(getPartText).filter((words) => words !== undefined);
    const files = parts.filter((part) => getPartKind(part) && getPartText(part) === undefined);
    return (
      isOwn(message) &&
      message.created > since &&
      (files.length ? files.some((part) => isFileOf(part, file)) : !file) &&
      foldBlanks(words.join('')) === foldBlanks(text)
    );
  };
  return messages?.data.some(isIt) ?? false;
}
