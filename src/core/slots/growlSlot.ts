import type { ApiError } from '../errors/ApiError';
import { describeFailure } from '../errors/describeFailure';
import { adapterSlot } from './adapterSlot';
import { ObservableValue } from './ObservableValue';

export interface GrowlOptions {
  /** Class names of the toast: "error", "success", "warning", "info" or "light with-loader", also "below-header". */
  type?: string;
  hideOnClick?: boolean;
  /** The toast stays until something else hides it. */
  sticky?: boolean;
  /** Display time in milliseconds; long messages stay longer. */
  duration?: number;
  /** Called after the toast has been removed. */
  callback?: () => void;
  /** Hide the toasts that are on screen before this one is shown. */
  hideExisting?: boolean;
}

/** Shows short messages over the page. */
export interface GrowlAdapter {
  show(message: string | Partial<ApiError>, options?: GrowlOptions): void;
}

const slot = adapterSlot(
  'growl',
  () =>
    new ObservableValue<GrowlAdapter>({
      show: (message) => console.warn('A message came before toasts can be shown:', describeFailure(message)),
    }),
);

export const getGrowlAdapter = slot.get;
export const setGrowlAdapter = slot.set;
