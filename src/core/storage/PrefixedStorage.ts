import { appEnvironment } from '../environment/appEnvironment';
import { webStorage } from './webStorage';

/** Parts the backend's address from the key; no address holds it. */
const separator = '|';

function fullKey(key: string, isGlobal: boolean): string {
  return isGlobal ? key : appEnvironment.system.baseURL + separator + key;
}

/** The value as it was written; the default, or null, when there is none. A global key is the same for all backends. */
function getItem<T>(key: string, defaultValue: T, isGlobal?: boolean): T;
function getItem<T>(key: string): T | null;
function getItem(key: string, defaultValue: unknown = null, isGlobal = false): unknown {
  const text = webStorage.get(fullKey(key, isGlobal));
  if (text === null) return defaultValue;
  try {
    return JSON.parse(text);
  } catch {
    return defaultValue;
  }
}

/** Stored values of the current backend; what belongs to another one stays out of sight. */
export const PrefixedStorage = {
  getItem,

  /** Stores a value; null clears the key. */
  setItem(key: string, value: unknown, isGlobal = false): void {
    const isCleared = value === null || value === undefined;
    webStorage.set(fullKey(key, isGlobal), isCleared ? null : JSON.stringify(value));
  },

  /** A value that was stored for the backend of another address. */
  getItemOf<T>(prefix: string, key: string): T | null {
    return getItem<T | null>(prefix + separator + key, null, true);
  },

  /** The keys stored for the backend of that address. */
  getKeys(prefix: string): string[] {
    const start = prefix + separator;
    return webStorage
      .keys()
      .filter((key) => key.startsWith(start))
      .map((key) => key.slice(start.length));
  },

  /** Hands the entries of a former backend address over to the current one. */
  changePrefix(formerPrefix: string): void {
    const { baseURL } = appEnvironment.system;
    if (formerPrefix === baseURL) return;
    for (const key of PrefixedStorage.getKeys(formerPrefix)) {
      webStorage.set(baseURL + separator + key, webStorage.get(formerPrefix + separator + key));
      webStorage.set(formerPrefix + separator + key, null);
    }
  },

  /** Removes everything stored for the current backend. */
  clear(): void {
    for (const key of PrefixedStorage.getKeys(appEnvironment.system.baseURL))
      PrefixedStorage.setItem(key, null);
  },
};
