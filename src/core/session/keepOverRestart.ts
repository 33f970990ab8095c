import { authMgr } from './authMgr';

/**
 * Keeps what a user has written and not sent while the client starts again in this window, as after a session's end.
 * Call the returned function when the user is known: the first call gives back what the same user had written.
 */
export function keepOverRestart<Written>(key: string, read: () => Written[]): () => Written[] {
  let isRestored = false;
  window.addEventListener('pagehide', () => {
    // Nobody has asked for it, so what is stored waits for the next start.
    if (!isRestored) return;
    const written = read();
    const userID = authMgr.getUser()?.id;
    if (userID && written.length) sessionStorage.setItem(key, JSON.stringify({ userID, written }));
    else sessionStorage.removeItem(key);
  });
  return () => {
    if (isRestored) return [];
    isRestored = true;
    const { userID, written = [] } = JSON.parse(sessionStorage.getItem(key) ?? '{}');
    return userID === authMgr.getUser()?.id ? written : [];
  };
}
