import { vel } from '../root/vel';
import { authMgr } from './authMgr';

/**
 * Keeps what a user has written and not sent while the client starts again in this window, as after a session's end.
 * Call the returned function when the user is known: the first call gives back what the same user had written.
 * Passwords and codes must not get here, for the browser stores it all.
 */
export function keepOverRestart<Written>(key: string, read: () => Written[]): () => Written[] {
  let isRestored = false;
  window.addEventListener('pagehide', () => {
    // Nobody has asked for it, so what is stored waits for the next start.
    if (!isRestored) return;
    // Removed first: what doesn't fit in must not leave an older text in its place.
    sessionStorage.removeItem(key);
    const written = read();
    const userID = authMgr.getUser()?.id;
    if (userID && written.length) sessionStorage.setItem(key, JSON.stringify({ userID, written }));
  });
  return () => {
    const user = authMgr.getUser();
    if (isRestored || !user) return [];
    isRestored = true;
    const { userID, written = [] } = JSON.parse(sessionStorage.getItem(key) ?? '{}');
    return userID === user.id ? written : [];
  };
}

let isRestarting = false;

/** Whether the client is starting again by itself, which takes nothing away that is kept. */
export function isClientRestarting(): boolean {
  return isRestarting;
}

/** Starts the client again without the browser's question whether to leave the page. */
export function restartClient(): void {
  isRestarting = true;
  vel.reload();
}
