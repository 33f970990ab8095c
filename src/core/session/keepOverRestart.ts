import { vel } from '../root/vel';
import { windowStorage } from '../storage/webStorage';
import { authMgr } from './authMgr';

/** What was sent before the page was hidden may still be answered. */
const LOOK_AGAIN_MS = 5000;
/** By then the server has sent the client, unless somebody has stopped the restart. */
const RESTART_AGAIN_MS = 20_000;

const copies = new Set<{ update(): void; remove(): void }>();
let isRestarting = false;
let isLeft = false;
let nextTry: ReturnType<typeof setTimeout> | undefined;
let watch: ReturnType<typeof setInterval> | undefined;

function updateCopies(): void {
  for (const copy of copies) copy.update();
}

function hide(): void {
  updateCopies();
  // Browsers discard hidden pages without a word.
  watch ??= setInterval(updateCopies, LOOK_AGAIN_MS);
}

function show(): void {
  isLeft = false;
  clearInterval(watch);
  watch = undefined;
  for (const copy of copies) copy.remove();
}

window.addEventListener('pagehide', () => {
  isLeft = true;
  hide();
});
window.addEventListener('pageshow', show);
document.addEventListener('visibilitychange', () => (document.hidden ? hide() : show()));
// A browser that opens again loads the pages of the last time before anybody looks at them.
if (document.hidden) hide();

/** Each user has a copy, which waits for its writer while somebody else uses the window. */
const getPlace = (key: string, writer = authMgr.getUserId()) => `${key} ${writer}`;

/** Whether something is kept for the user that hasn't been asked for yet. */
export const isSomethingKept = (key: string) => windowStorage.get(getPlace(key)) !== null;

/**
 * Keeps what a user has written and not sent while the client starts again in this window, as after a session's end, or
 * when the browser has discarded the page. The copy is there only while nobody sees the page.
 * Call the returned function when the user is known: the first call gives back what the same user had written.
 * Passwords and codes must not get here, for the browser stores it all.
 */
export function keepOverRestart<Written>(key: string, read: () => Written[]): () => Written[] {
  /** Whose text it is. Somebody else can be signed in at the end, where a session ended and the page stayed. */
  let writer: string | undefined;
  const remove = () => {
    // Until somebody asks for it, what is stored waits for the next start.
    if (writer) windowStorage.set(getPlace(key, writer), null);
  };
  copies.add({
    remove,
    update() {
      if (!writer) return;
      // Removed first: what doesn't fit in must not leave an older text in its place.
      remove();
      const written = read();
      if (authMgr.hasUser() && written.length)
        windowStorage.set(getPlace(key, writer), JSON.stringify(written));
    },
  });
  return () => {
    if (writer || !authMgr.hasUser()) return [];
    writer = authMgr.getUserId();
    const written = JSON.parse(windowStorage.get(getPlace(key)) ?? '[]');
    remove();
    return written;
  };
}

/** Whether the client is starting again by itself, which takes nothing away that is kept. */
export function isClientRestarting(): boolean {
  return isRestarting;
}

/** Whether the user is leaving the client, after the browser's question if something would be lost by it. */
export function isClientLeft(): boolean {
  return isLeft && !isRestarting && !vel.native;
}

/** Starts the client again without the browser's question whether to leave the page. */
export function restartClient(): void {
  isRestarting = true;
  vel.reload();
  // Without a connection, people go on with the phone app as it is.
  if (vel.native) return;
  // Browsers drop a restart when somebody steps back or stops it, and this page is out of use by now, or even hidden.
  window.addEventListener('popstate', restartClient);
  window.addEventListener('pageshow', restartClient);
  clearTimeout(nextTry);
  nextTry = setTimeout(restartClient, RESTART_AGAIN_MS);
}
