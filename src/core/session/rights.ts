import type { FeatureFlag } from '../environment/FeatureFlag';
import { featureFlags } from '../environment/featureFlags';
import { vel } from '../root/vel';
import { getBranch } from './branch';
import { getUser } from './user';

/** Whether the branch has a feature flag on, for separately built bundles; our own code asks `featureFlags`. */
export function hasFlag(flag: FeatureFlag): boolean {
  return featureFlags.has(flag);
}

/** Whether the user has a right; given a record's list of rights, whether that list grants it. */
export function hasRight(right: string, rights: readonly string[] = getUser()?.rights ?? []): boolean {
  return rights.includes(right);
}

/** Whether the user or the branch carries a tag. */
export function hasTag(tag: string): boolean {
  return [getUser(), getBranch(true)].some((holder) => holder?.tags?.includes(tag));
}

/** Whether the user belongs to groups. */
export function hasGroups(): boolean {
  return getGroupIDsKey() !== '';
}

/** A text that changes with the groups that the user belongs to. */
export function getGroupIDsKey(): string {
  return [...(getUser()?.groupIDs ?? [])].sort().join(',');
}

/** Whether what the user deletes goes to a trash. */
export function canAccessTrash(): boolean {
  return hasRight('ACCESS_TRASH');
}

/** Whether pages have the newer header. */
export function useHeaderRework(): boolean {
  return (!vel.mobile && featureFlags.has('desktop_header')) || featureFlags.has('accessibility_header');
}
