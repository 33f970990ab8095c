import type { PageObject } from '../../core/navigation/PageObject';
import { authMgr } from '../../core/session/authMgr';

/** The address of a conversation in a chat, which is reached through the menu or, without an entry there, by itself. */
export function getConversationPath(
  { menuItemID, installationID }: Pick<PageObject, 'menuItemID' | 'installationID'>,
  conversationID: string,
): string {
  if (authMgr.isAdminPanel()) return `/admin/plugin/chat/${menuItemID ?? installationID}/${conversationID}`;
  return `/content/chat/${menuItemID ?? `${installationID}/i`}/${conversationID}`;
}
