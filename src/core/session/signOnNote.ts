import { windowStorage } from '../storage/webStorage';

const NOTE = 'leftForSignOn';
/** Who never came back from a sign-on must not be caught later by an address with somebody else's session. */
const SIGN_ON_MS = 10 * 60_000;

/** Call it when this window leaves for a sign-on at the company's identity provider, or opens another one for it. */
export function noteSignOn(): void {
  windowStorage.set(NOTE, String(Date.now()));
  window.addEventListener('pageshow', ({ persisted }) => {
    // People have come back to the page as it was.
    if (persisted) takeSignOnNote();
  });
}

/** Whether this window has just left for a sign-on. That holds for one start of the client. */
export function takeSignOnNote(): boolean {
  const leftAt = Number(windowStorage.get(NOTE));
  windowStorage.set(NOTE, null);
  return Date.now() - leftAt < SIGN_ON_MS;
}
