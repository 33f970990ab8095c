import type { FeatureFlag } from '../environment/FeatureFlag';
import { adapterSlot } from './adapterSlot';
import { ObservableValue, useObservableValue } from './ObservableValue';

/** Tells which of the branch's feature flags are on. */
export interface FeatureFlagsAdapter {
  has(flag: FeatureFlag): boolean;
}

const slot = adapterSlot(
  'featureFlags',
  () => new ObservableValue<FeatureFlagsAdapter>({ has: () => false }),
);

export const getFeatureFlagsAdapter = slot.get;
export const setFeatureFlagsAdapter = slot.set;

/** Whether a feature flag is on, for a component. */
export function useFeatureFlag(flag: FeatureFlag): boolean {
  return useObservableValue(slot)[0].has(flag);
}
