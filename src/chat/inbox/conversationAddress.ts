import { hasDialogMarker } from '../../core/navigation/addresses';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { authMgr } from '../../core/session/authMgr';
import { wait } from '../../core/util/common';

/** The address of a conversation in a chat, which is reached through the menu or, without an entry there, by itself. */
function getPath({ menuItemID, installationID }: PageObject, conversationID: string): string {
  if (authMgr.isAdminPanel()) return `/admin/plugin/chat/${menuItemID ?? installationID}/${conversationID}`;
  return `/content/chat/${menuItemID ?? `${installationID}/i`}/${conversationID}`;
}

/** Gives a conversation that its reader has chosen an entry in the browser's history. */
export function goToConversation(page: PageObject, conversationID: string): void {
  navigationMgr.goTo(getPath(page, conversationID));
}

/** Names a conversation that has opened by itself in the address, unless the reader is on the way to another page. */
export async function nameInAddress(
  page: PageObject,
  conversationID: string,
  isOpen: () => boolean,
): Promise<void> {
  // The chat may still be on its way itself, or a dialog has its own entry in the browser's history.
  do await wait(20);
  while (navigationMgr.attempt?.page === page || hasDialogMarker(window.location.pathname));
  const path = getPath(page, conversationID);
  const isWanted = isOpen() && navigationMgr.page === page && !navigationMgr.attempt;
  if (!isWanted || `/${navigationMgr.getCurrentURL()}` === path) return;
  navigationMgr.goTo(path, undefined, { isRedirect: true });
}
