import { closePage, goToEntrance } from '../../core/api/restart';
import { restartClient } from '../../core/session/keepOverRestart';
import { isUserGone, leaveRecord } from '../../core/session/sessionRecord';

/** Starts again at the entrance. What was written on the page comes back for its writer only. */
export function leavePage(): void {
  closePage();
  leaveRecord();
  goToEntrance();
  restartClient();
}

function follow(): void {
  if (!document.documentElement.hidden && isUserGone()) leavePage();
}

/** Leaves the page as soon as its user signs out in another window, or somebody else signs in there. */
export function followOtherWindows(): void {
  window.addEventListener('storage', follow);
  // Windows that sleep hear of nothing, nor do pages to which people go back.
  window.addEventListener('pageshow', follow);
  document.addEventListener('visibilitychange', follow);
  follow();
}
