import { windowStorage } from '../storage/webStorage';
import { type AddressChange, browserHistory, usesHistory } from './browserHistory';

/*
 * Short notes at the entries of the browser's history, such as how far down a reader was. They are found again by a step back
 * and by a reload, while a new visit of the same page begins without any. Phones have none, for their pages stay.
 */

/** Browsers mark each entry, so that one page can be in the history more than once. */
const getEntryKey = () => (window.history.state as { key?: string } | null)?.key ?? '';

export const readNote = (name: string): string | null =>
  usesHistory() ? windowStorage.get(`${name} ${getEntryKey()}`) : null;

export function writeNote(name: string, text: string | null): void {
  if (usesHistory()) windowStorage.set(`${name} ${getEntryKey()}`, text);
}

let entry = getEntryKey();

/** An entry whose address is corrected gets another key, and its notes go with it. */
function followEntry(change: AddressChange, isCorrection: boolean): void {
  const before = entry;
  entry = getEntryKey();
  if (change !== 'REPLACE' || !isCorrection) return;
  for (const key of windowStorage.keys()) {
    if (!key.endsWith(` ${before}`)) continue;
    windowStorage.set(key.slice(0, key.length - before.length) + entry, windowStorage.get(key));
    windowStorage.set(key, null);
  }
}

if (usesHistory()) browserHistory.onChange(followEntry);
