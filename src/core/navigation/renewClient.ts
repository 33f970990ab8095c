import { runningUploads } from '../requests/send';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { isClientRestarting, restartClient } from '../session/keepOverRestart';
import { usesHistory } from './browserHistory';
import { confirmChangeDiscard } from './discardQuestion';
import { haveDialogsChanged } from './layers';
import { navigationMgr } from './navigationMgr';
import { rememberAddress } from './wantedAddress';

/** A client that has just been loaded has the files that the server has; loading it again would not help. */
const YOUNG_MS = 10_000;

/** What people have written and not sent, by the module that keeps it, and the files that are on their way. */
const unsent = new Set<{ readonly size: number }>([runningUploads]);

/** Has people asked before they close the window, or a restart loses what a module keeps for them. */
export function protectUnsent(texts: { readonly size: number }): void {
  unsent.add(texts);
}

/** Whether closing the window would take work away: texts, uploads, and changes on open pages and in dialogs. */
export function isSomethingUnsent(): boolean {
  return (
    [...unsent].some(({ size }) => size > 0) ||
    navigationMgr.history.some((page) => page.hasChanged?.()) ||
    haveDialogsChanged()
  );
}

/** Browsers announce the end of the page for a mail or a telephone call, too, which another program opens. */
let lastProgramLink = Number.NEGATIVE_INFINITY;
const isForProgram = (target: EventTarget | null) =>
  target instanceof Element && target.closest('a[href^="mailto:"], a[href^="tel:"], a[href^="sms:"]');
window.addEventListener(
  'click',
  ({ target, timeStamp }) => {
    if (isForProgram(target)) lastProgramLink = timeStamp;
  },
  { capture: true },
);

window.addEventListener('beforeunload', (event) => {
  const isKept = isClientRestarting() || event.timeStamp - lastProgramLink < 1000;
  // Who has signed out has left it all already.
  if (!vel.native && authMgr.hasUser() && !isKept && isSomethingUnsent()) event.preventDefault();
});

/** Starts the client again at the page that its user wants to see. What is kept over a restart is there again. */
export function restartHere(path = navigationMgr.getCurrentURL()): void {
  // The phone app starts at its own address and goes on from there. A phone's browser shows the same one for all pages.
  if (vel.native) rememberAddress(`/${path}`);
  else if (!usesHistory()) window.history.replaceState(null, '', `/${path}`);
  restartClient();
}

/** Pages whose code could not be loaded although the server answered. */
const failedBefore = new Set<string>();

/**
 * Whether a restart brings the code of the page: because the server has another version of the client by now, or
 * because it is missing for the second time. Some browsers ask for a file that was lost on the way only after a restart.
 */
async function helpsToRestart(path: string): Promise<boolean> {
  const hostPage = await fetch('/', { cache: 'no-store' }).then((answer) => answer.text());
  const build = /buildHash: '(\w+)'/.exec(hostPage)?.[1];
  if (!build) return false;
  const hasFailedBefore = failedBefore.has(path);
  failedBefore.add(path);
  return build !== vel.buildHash || hasFailedBefore;
}

/**
 * Call it when code could not be loaded. If a restart helps, the client starts again at the wanted page; false when the
 * code is missing for another reason.
 */
export async function renewClient(): Promise<boolean> {
  const wanted = navigationMgr.getCurrentURL();
  if (vel.native || performance.now() < YOUNG_MS || !(await helpsToRestart(wanted).catch(() => false)))
    return false;
  if (isSomethingUnsent()) await confirmChangeDiscard(() => restartHere(wanted));
  else restartHere(wanted);
  return true;
}
