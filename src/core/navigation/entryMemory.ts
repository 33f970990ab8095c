import type { NavigationState } from './NavigationState';

/*
 * What a page remembers for its entry in the browser's history: readers who step back to it, or load it again, find it as
 * they left it. Navigation in memory has no such entries.
 */

/** Browsers mark each entry, so that one page can be in the history more than once. */
const getKey = (name: string) => `${name} ${(window.history.state as { key?: string } | null)?.key ?? ''}`;

export function recall({ useHistory }: NavigationState, name: string): string | null {
  return useHistory ? sessionStorage.getItem(getKey(name)) : null;
}

export function remember({ useHistory, attempt }: NavigationState, name: string, value: string): void {
  // While another page is on its way, the entry is that one's.
  if (useHistory && !attempt) sessionStorage.setItem(getKey(name), value);
}
