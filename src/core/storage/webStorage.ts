/** One of the browser's stores, which some browsers block in a frame on another site. */
class TextStore {
  /** What could not be written there; kept for this run. */
  private readonly unwritten = new Map<string, string | null>();

  constructor(private readonly find: () => Storage) {}

  get(key: string): string | null {
    const held = this.unwritten.get(key);
    if (held !== undefined) return held;
    try {
      return this.find().getItem(key);
    } catch {
      return null;
    }
  }

  /** Stores the text; null removes the key. */
  set(key: string, text: string | null): void {
    try {
      if (text === null) this.find().removeItem(key);
      else this.find().setItem(key, text);
      this.unwritten.delete(key);
    } catch (error) {
      if (!this.unwritten.has(key))
        console.warn(`"${key}" can't be stored and will be forgotten with the page`, error);
      this.unwritten.set(key, text);
    }
  }

  keys(): string[] {
    let stored: string[] = [];
    try {
      stored = Object.keys(this.find());
    } catch {
      // The browser blocks its storage, so there is only what this object holds.
    }
    return [...new Set([...stored, ...this.unwritten.keys()])].filter((key) => this.get(key) !== null);
  }
}

/** Texts that outlast a reload. Where the browser refuses to store them, they live as long as the page. */
export const webStorage = new TextStore(() => window.localStorage);

/** The same for texts of this window alone, which go when it closes. */
export const windowStorage = new TextStore(() => window.sessionStorage);
