import { encodeHTML } from '../../core/dom/htmlText';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Conversation } from '../../core/records/conversation';
import { isAnswerLost } from '../../core/requests/lostAnswer';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { nameConversation } from '../../toolkit/names/names';
import { defaultOnError } from '../../toolkit/ui/failures';

/** Tells that a message wasn't sent, or that nobody knows. Who is somewhere else by then hears which one it was. */
export async function tellFailure(
  error: ApiError,
  conversation: Conversation,
  isHere: () => boolean,
): Promise<void> {
  // A toast would go with the page that is just closing.
  await navigationMgr.waitForOverlays();
  const isLost = isAnswerLost(error);
  if (isHere() && !isLost) return defaultOnError(error);
  const name = encodeHTML(nameConversation(conversation, { noTrailingWhitespace: true }));
  const text = i18n.get(`widget.chat.conversation.compose.${isLost ? 'lost' : 'failed'}`, [name]);
  getGrowlAdapter().show(text, { type: 'error' });
}
