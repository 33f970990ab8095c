/** What could not be written to the web view's storage (full, or blocked in a foreign page); kept for this run. */
const unwritten = new Map<string, string | null>();

/** Texts that outlast a reload. Where the browser refuses to store them, they live as long as the page. */
export const webStorage = {
  get(key: string): string | null {
    const held = unwritten.get(key);
    if (held !== undefined) return held;
    try {
      return window.localStorage.getItem(key);
    } catch {
      return null;
    }
  },

  /** Stores the text; null removes the key. */
  set(key: string, text: string | null): void {
    try {
      if (text === null) window.localStorage.removeItem(key);
      else window.localStorage.setItem(key, text);
      unwritten.delete(key);
    } catch (error) {
      console.warn(`"${key}" can't be stored and will be forgotten with the page`, error);
      unwritten.set(key, text);
    }
  },

  keys(): string[] {
    let stored: string[] = [];
    try {
      stored = Object.keys(window.localStorage);
    } catch {
      // The browser blocks its storage, so there is only what this module holds.
    }
    return [...new Set([...stored, ...unwritten.keys()])].filter((key) => webStorage.get(key) !== null);
  },
};
