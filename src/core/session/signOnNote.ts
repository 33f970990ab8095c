import { windowStorage } from '../storage/webStorage';

const NOTE = 'leftForSignOn';

/** Call it when this window leaves for a sign-on at the company's identity provider, or opens another one for it. */
export function noteSignOn(): void {
  windowStorage.set(NOTE, 'true');
  // Browsers can bring the page back as it was.
  window.addEventListener('pageshow', takeSignOnNote, { once: true });
}

/** Whether this window had left for a sign-on. That holds for one start of the client. */
export function takeSignOnNote(): boolean {
  const hasLeft = windowStorage.get(NOTE) !== null;
  windowStorage.set(NOTE, null);
  return hasLeft;
}
