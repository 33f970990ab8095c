import { useSyncExternalStore } from 'react';
import { type AppState, AppStore } from './AppStore';

/**
 * What the selector reads in the shared store; the component renders again when that is another object or value. The
 * selector returns stored records as they are, for a record made anew each time never counts as the same.
 */
export function useAppStore<Selected>(select: (state: AppState) => Selected): Selected {
  return useSyncExternalStore(AppStore.subscribe, () => select(AppStore.getState()));
}
