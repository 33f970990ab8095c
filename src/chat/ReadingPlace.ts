import { type RefObject, useLayoutEffect } from 'react';
import { findScrollArea } from '../toolkit/lists/EndlessScrolling';

/** So near to the newest entries, in pixels, somebody is still with them. */
const REACH = 50;

/**
 * Where somebody is in a list that scrolls. It stays with its newest entries, at the top or at the bottom, until its
 * reader scrolls away from them. Then what they see stays where it is, whatever grows, comes in or takes room from it.
 */
export class ReadingPlace {
  /** Whether the reader has left the newest entries. */
  isAway = false;
  private list?: HTMLElement;
  /** What scrolls the list. It is known once the list is in the page, which can be long after its first drawing. */
  private area?: HTMLElement;
  /** The entries in sight, with their distance from the top. */
  private seen = new Map<Element, number>();
  private heights = '';

  constructor(
    private readonly newest: 'top' | 'bottom',
    /** Called when the reader comes to the list and when they scroll. */
    private readonly onScroll: () => void = () => {},
  ) {}

  /** Follows the reader of a list until the returned function is called. */
  watch(list: HTMLElement): () => void {
    Object.assign(this, { list, isAway: false });
    // A list gets its size in the page.
    const growth = new ResizeObserver(() => {
      if (!list.isConnected) return;
      const hasCome = !this.area;
      if (hasCome) growth.observe(this.enter(list));
      this.keep();
      if (hasCome) this.onScroll();
    });
    growth.observe(list);
    return () => {
      growth.disconnect();
      this.area?.removeEventListener('scroll', this.follow);
      this.area = this.list = undefined;
    };
  }

  /** Brings the reader back to where they were, after a change. */
  readonly keep = (): void => {
    const { area, newest } = this;
    // A list that is hidden has no places.
    if (!area?.clientHeight) return;
    if (this.isAway) area.scrollTop += this.getShift();
    else if (newest === 'bottom') area.scrollTop = area.scrollHeight;
    this.note();
  };

  goToNewest(): void {
    this.isAway = false;
    this.area?.scrollTo({ top: this.newest === 'bottom' ? this.area.scrollHeight : 0 });
  }

  isNearTop(distance: number): boolean {
    const { clientHeight = 0, scrollTop = 0 } = this.area ?? {};
    return clientHeight > 0 && scrollTop <= distance;
  }

  private enter(list: HTMLElement): HTMLElement {
    const area = findScrollArea(list);
    area.addEventListener('scroll', this.follow, { passive: true });
    this.area = area;
    return area;
  }

  private readonly follow = (): void => {
    const { area, newest } = this;
    // What changes its height scrolls the list, too, which isn't its reader's doing; `keep` comes after that.
    if (!area || this.getHeights() !== this.heights) return;
    const { scrollTop, scrollHeight, clientHeight } = area;
    this.isAway = newest === 'top' ? scrollTop > 0 : scrollTop + clientHeight < scrollHeight - REACH;
    this.note();
    this.onScroll();
  };

  private getHeights(): string {
    return `${this.area?.clientHeight} ${this.list?.offsetHeight}`;
  }

  private note(): void {
    const { area, list } = this;
    if (!area || !list) return;
    this.heights = this.getHeights();
    this.seen.clear();
    if (!this.isAway) return;
    const { top, bottom } = area.getBoundingClientRect();
    for (let index = findFirstBelow(top, list.children); index < list.children.length; index++) {
      const place = list.children[index].getBoundingClientRect();
      if (place.top > bottom) break;
      this.seen.set(list.children[index], place.top - top);
    }
  }

  /** How far the list has moved. One entry may have got another place in it; the others tell. */
  private getShift(): number {
    const top = this.area?.getBoundingClientRect().top ?? 0;
    const moves = [...this.seen]
      .filter(([element]) => element.isConnected)
      .map(([element, before]) => element.getBoundingClientRect().top - top - before)
      .sort((first, second) => first - second);
    return moves[Math.floor(moves.length / 2)] ?? 0;
  }
}

/** The index of the first entry that reaches below a line of the window. */
function findFirstBelow(line: number, entries: HTMLCollection): number {
  let [start, end] = [0, entries.length];
  while (start < end) {
    const middle = (start + end) >> 1;
    if (entries[middle].getBoundingClientRect().bottom > line) end = middle;
    else start = middle + 1;
  }
  return start;
}

/** Keeps the reader's place in the list that this component draws. */
export function useReadingPlace(place: ReadingPlace, list: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => (list.current ? place.watch(list.current) : undefined), [place, list]);
  useLayoutEffect(place.keep);
}
