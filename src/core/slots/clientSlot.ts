import { adapterSlot } from './adapterSlot';
import { ObservableValue, useObservableValue } from './ObservableValue';

/** Where the client runs, as components need to know it. */
export interface Client {
  /** A phone-sized touch layout. */
  isMobile: boolean;
  isIOS: boolean;
  isAndroid: boolean;
  isWeb: boolean;
}

const slot = adapterSlot(
  'client',
  () => new ObservableValue<Client>({ isMobile: false, isIOS: false, isAndroid: false, isWeb: true }),
);

export const setClient = slot.set;

/** Where the client runs. */
export function useClient(): Client {
  return useObservableValue(slot)[0];
}
