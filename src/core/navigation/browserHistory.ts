import { type Action, type BrowserHistory, createBrowserHistory } from 'history';
import { callAll } from '../events/Emitter';
import { vel } from '../root/vel';
import { isPrivilegedArea } from '../session/area';
import { isClientRestarting } from '../session/keepOverRestart';
import type { NavigationData } from './PageObject';

export type AddressChange = `${Action}`;

/** Whether navigation goes through the browser's history; else it stays in memory. */
export const usesHistory = () => (isPrivilegedArea() ? !vel.minimalUI : !vel.mobile);

let library: BrowserHistory | undefined;
/** The newest entry's data as it was given, with what the browser can't store; the key comes with the entry. */
let newest: { key?: string; data: NavigationData } | undefined;

function entries(): BrowserHistory {
  if (library) return library;
  // Pages take their readers back to their places; the browser would scroll the page that they are just leaving.
  window.history.scrollRestoration = 'manual';
  // Entries are told apart by their keys, and the library gives none to one that was opened by its address.
  window.history.replaceState({ key: String(Date.now()), ...window.history.state }, '');
  library = createBrowserHistory();
  return library;
}

/** Whether the browser can keep the value in an entry; callbacks and elements it can't. */
function isStorable(value: unknown): boolean {
  try {
    structuredClone(value);
    return true;
  } catch {
    return false;
  }
}

/** So long a step may take; one that the browser refuses must not hold up what waits for it. */
const STEP_MS = 1000;
let isStepping = false;
let isCorrecting = false;
const waiting: (() => void)[] = [];

/**
 * Runs what reads or changes the address: at once, or when the browser has arrived where it was sent. It steps back in its
 * own time, and until then its address is the one that it leaves.
 */
function whenArrived(act: () => void): void {
  if (isStepping) waiting.push(act);
  else act();
}

function step(count: number): void {
  // The browser would drop the restart.
  if (isClientRestarting()) return;
  const { go } = entries();
  isStepping = true;
  const arrive = () => {
    clearTimeout(timer);
    window.removeEventListener('popstate', arrive);
    isStepping = isCorrecting = false;
    // One of them may send the browser on.
    callAll(waiting.splice(0).map((act) => () => whenArrived(act)));
  };
  const timer = setTimeout(arrive, STEP_MS);
  // The library has told its listeners by then.
  window.addEventListener('popstate', arrive);
  go(count);
}

/** Lets the address change without a navigation: the page stays, and so do the dialogs over it. */
function correct(act: () => void): void {
  whenArrived(() => {
    isCorrecting = true;
    try {
      act();
    } finally {
      if (!isStepping) isCorrecting = false;
    }
  });
}

function change(how: 'push' | 'replace', address: string, data: NavigationData): void {
  newest = { data };
  entries()[how](address, Object.fromEntries(Object.entries(data).filter(([, value]) => isStorable(value))));
  newest.key = entries().location.key;
}

/** The entries of the browser's history, each with its navigation data. */
export const browserHistory = {
  /** The data of the current entry. */
  get data(): NavigationData | null {
    const { key, state } = entries().location;
    return newest && (newest.key ?? key) === key ? newest.data : (state as NavigationData | null);
  },

  push: (address: string, data: NavigationData = {}) => change('push', address, data),
  replace: (address: string, data: NavigationData = {}) => change('replace', address, data),
  back: (steps = 1) => whenArrived(() => step(-steps)),
  whenArrived,
  correct,

  /** Calls back after each push and replace and after the browser's own steps, and says which are corrections. */
  onChange: (listener: (change: AddressChange, isCorrection: boolean) => void) =>
    entries().listen(({ action }) => listener(action, isCorrecting)),
};

/**
 * Adds an entry for what lies over the page, so that a step back closes it. The navigation controller knows it by the
 * marker that ends its path.
 */
export function markAddress(marker: string): void {
  whenArrived(() => {
    const { pathname, search, hash } = window.location;
    browserHistory.push(
      `${pathname.replace(/\/$/, '')}/${marker}${search}${hash}`,
      browserHistory.data ?? {},
    );
  });
}
