import { navigationMgr } from '../../core/navigation/navigationMgr';

/** Opens the chat again that the settings lay over, for its page may only have said that the user has switched it off. */
export function chatOptOutCheck(): void {
  const below = navigationMgr.history.at(-2);
  if (below?.id === 'chat') navigationMgr.goTo(`/content/chat/${below.menuItemID}`);
}
