import { navigationMgr } from '../core/navigation/navigationMgr';
import { authMgr } from '../core/session/authMgr';

/**
 * For settings that may lie over the chat: once they are closed, the chat opens again if its user has switched it on or
 * off meanwhile, for the page below may only say that it is off.
 */
export function chatOptOutCheck(): () => void {
  const wasOff = authMgr.isChatOptOut();
  return () => {
    const below = navigationMgr.history.at(-2);
    const hasChanged = authMgr.isChatOptOut() !== wasOff;
    if (hasChanged && below?.id === 'chat') navigationMgr.goTo(`/content/chat/${below.menuItemID}`);
  };
}
