import { zarn } from '../registry/zarn';
import { PrefixedStorage } from './PrefixedStorage';

declare module '../registry/modules' {
  interface RegistryModules {
    'vel.storageMgr': typeof storageMgr;
  }
}

/** The value as it was written; the default, or null, when there is none. */
function getItem<T>(key: string, defaultValue: T): T;
function getItem<T>(key: string): T | null;
function getItem(key: string, defaultValue: unknown = null): unknown {
  return PrefixedStorage.getItem(key, defaultValue);
}

/** The stored values that most modules use: those of the current backend. */
export const storageMgr = {
  getItem,

  /** Stores a value; null clears the key. */
  setItem(key: string, value: unknown): void {
    PrefixedStorage.setItem(key, value);
  },

  clear(): void {
    PrefixedStorage.clear();
  },
};
zarn.setModule('vel.storageMgr', storageMgr);
