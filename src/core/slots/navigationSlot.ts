import { useMemo } from 'react';
import type { NavigationData, PageObject } from '../navigation/PageObject';
import { adapterSlot } from './adapterSlot';
import { ObservableValue, useObservableValue } from './ObservableValue';

/** What separately built parts of the client use in place of the navigation controller. */
export interface NavigationAdapter {
  /** Path of the shown page, with its leading slash. */
  getCurrentURL(): string;
  goTo(url: string, data?: NavigationData): void;
  /** Puts a page on the stack of shown pages. */
  pushToHistory(page: PageObject): void;
  removeFromHistory(page: PageObject): void;
}

/** Serves until the controller registers itself: it changes the address and shows nothing. */
const plainBrowser: NavigationAdapter = {
  getCurrentURL: () => (typeof window === 'undefined' ? '/' : window.location.pathname),
  goTo: (url, data) => {
    if (typeof window !== 'undefined') window.history.pushState(data, '', url);
  },
  pushToHistory: () => {},
  removeFromHistory: () => {},
};

const slot = adapterSlot('navigation', () => new ObservableValue<Partial<NavigationAdapter>>(plainBrowser));

export const setNavigationAdapter: (adapter: NavigationAdapter) => void = slot.set;

/** The way to navigate for components, also for those of separately built parts. */
export function useNavigation(): NavigationAdapter {
  const [adapter] = useObservableValue(slot);
  return useMemo(() => ({ ...plainBrowser, ...adapter }), [adapter]);
}
