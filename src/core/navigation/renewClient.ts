import { zarn } from '../registry/zarn';
import { runningUploads } from '../requests/send';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { isClientRestarting, restartClient } from '../session/keepOverRestart';
import { usesHistory } from './browserHistory';
import { mayDiscard } from './discardQuestion';
import { haveDialogsChanged } from './layers';
import { navigationMgr } from './navigationMgr';
import { rememberAddress } from './wantedAddress';

interface Holder {
  readonly size: number;
}

/** What people have written and not sent, by the module that keeps it over a restart. */
const texts = new Set<Holder>();
/** Files can't be kept: those that have been chosen, and those that are on their way. */
const files = new Set<Holder>([runningUploads]);

/** Has people asked before they close the window with what a module keeps for them over a restart. */
export function protectUnsent(written: Holder): void {
  texts.add(written);
}

/** Has people asked before a restart, too, with files that a module holds. */
export function protectFiles(chosen: Holder): void {
  files.add(chosen);
}

/** Whether a restart takes files away. */
export const holdsFiles = () => holdSomething(files);

const holdSomething = (holders: Set<Holder>) => [...holders].some(({ size }) => size > 0);

/** Whether closing the window would take work away: texts, files, and changes on open pages and in dialogs. */
export function isSomethingUnsent(): boolean {
  return (
    holdSomething(texts) ||
    holdSomething(files) ||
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

/** The page to begin with again. On phones, the editor has an address that names no post; it comes back by itself. */
export function getAddressHere(): string {
  const { page, history, places } = navigationMgr;
  const address = navigationMgr.getCurrentURL();
  // Without a full page, what is on its way is the home page, which comes below the first one.
  const isShown = page || !history.length;
  if (isShown && address !== 'editor') return address;
  const shown = history.findLast(({ id }) => id !== 'editor');
  return (shown && places.get(shown)?._currentUrl) ?? '';
}

/** Starts the client again at the page that its user wants to see. What is kept over a restart is there again. */
export function restartHere(path = getAddressHere()): void {
  // The phone app starts at its own address and goes on from there. A phone's browser shows the same one for all pages.
  if (vel.native) rememberAddress(`/${path}`);
  else if (!usesHistory()) window.history.replaceState(null, '', `/${path}`);
  restartClient();
}

/**
 * Restarts the client, after a question if that takes something away. What has been written on pages is kept. False when
 * its user stays.
 */
export async function restartWithCare(restart: () => unknown): Promise<boolean> {
  const losesWork = holdsFiles() || haveDialogsChanged({ isRestart: true });
  if (losesWork && !(await mayDiscard())) return false;
  await restart();
  return true;
}

/** A client that the server has just sent has its newest files. One that a service worker has kept can be of any age. */
const YOUNG_MS = 10_000;

const isNewest = () => !navigator.serviceWorker?.controller && performance.now() < YOUNG_MS;

/** Whether the server has another version of the client by now; fails while nobody can tell. */
export async function isOutdated(): Promise<boolean> {
  if (vel.native || isNewest()) return false;
  // At its usual address, a service worker would answer with the page that it has kept.
  const hostPage = await fetch('/?cache-bust=true', { cache: 'no-store' }).then((answer) => answer.text());
  const build = /buildHash: '(\w+)'/.exec(hostPage)?.[1];
  return build !== undefined && build !== vel.buildHash;
}

async function renew(): Promise<boolean> {
  const wanted = getAddressHere();
  if (!(await isOutdated().catch(() => false))) return false;
  return restartWithCare(async () => {
    // The service worker would bring the version that it has kept. The new client makes it anew.
    await zarn.find('serviceWorkerMgr')?.unregister();
    restartHere(wanted);
  });
}

let renewal: Promise<boolean> | undefined;

/**
 * Call it when code could not be loaded. If that is because the server has a new version, the client starts again with it
 * at the wanted page; false when the code is missing for another reason, or the user stays.
 */
export function renewClient(): Promise<boolean> {
  renewal ??= renew().finally(() => {
    renewal = undefined;
  });
  return renewal;
}
