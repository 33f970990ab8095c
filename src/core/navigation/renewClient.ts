import { vel } from '../root/vel';
import { usesHistory } from './browserHistory';
import { confirmChangeDiscard } from './discardQuestion';
import { navigationMgr } from './navigationMgr';

/** A client that has just been loaded has the files that the server has; loading it again would not help. */
const YOUNG_MS = 10_000;

/** Texts that people have written and not sent, by the module that keeps them. */
const unsentTexts = new Set<{ readonly size: number }>();

/** Has people asked before a restart loses what a module keeps for them. */
export function protectUnsent(texts: { readonly size: number }): void {
  unsentTexts.add(texts);
}

function isSomethingUnsent(): boolean {
  const fields = document.querySelectorAll<HTMLElement>('textarea, [contenteditable="true"]');
  return (
    [...unsentTexts].some(({ size }) => size > 0) ||
    navigationMgr.history.some((page) => page.hasChanged?.()) ||
    Object.values(vel._dialogs).some(({ options }) => options.hasChanged?.()) ||
    [...fields].some((field) => (field as HTMLTextAreaElement).value || field.textContent)
  );
}

/** Starts the client again at the page that its user wants to see. */
export function restartHere(path = navigationMgr.getCurrentURL()): void {
  // A phone's browser shows the same address for all pages.
  if (!usesHistory() && !vel.native) window.history.replaceState(null, '', `/${path}`);
  vel.reload();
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
