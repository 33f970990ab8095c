import { Drawing } from './Drawing';

/**
 * A list that is drawn page by page. Its owner loads the pages, from `getOffset` on and as long as `hasMore` says.
 */
export abstract class PagedRenderer {
  isDisposed = false;
  /** Nothing has been shown since the start. */
  isEmpty = true;
  /** The server's count of all entries, where it is known. */
  total: number | null = null;
  isEOF = false;
  offset = 0;
  /** Says in place of the entries that there are none, or that they could not be loaded. */
  blankSlate?: HTMLElement;
  protected readonly drawing: Drawing;

  constructor(useSynchronousRendering?: boolean) {
    this.drawing = new Drawing(useSynchronousRendering);
  }

  /** Where the next page begins. */
  getOffset(): number {
    return this.offset;
  }

  setOffset(offset: string | number): void {
    this.offset = Number.parseInt(String(offset), 10) || 0;
  }

  /** Forgets all that is shown. */
  empty(): void {
    this.drawing.stop();
    this.isEmpty = true;
    this.total = null;
    this.isEOF = false;
    this.offset = 0;
    this.blankSlate = undefined;
  }

  /** What "Try again" does in place of a list that could not be loaded. */
  protected startOver(onReload?: () => void): (() => void) | undefined {
    if (!onReload) return undefined;
    return () => {
      this.empty();
      onReload();
    };
  }
}
