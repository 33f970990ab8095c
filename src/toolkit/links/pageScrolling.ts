import { placeName } from '../../core/dom/adaptForReaders';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { decodeURLPart } from '../../core/util/decodeURLPart';
import { getScrollOffset, type Scroller, scrollTo, scrollToPosition } from './scrolling';

/** The element inside the page on top that scrolls; pages of one frame scroll by themselves. */
function findPageScroller(): HTMLElement | null {
  const widget = navigationMgr.getPage()?.widget;
  if (widget?.matches('.scrolling:not(.iframe)')) return widget;
  return widget?.querySelector<HTMLElement>('.scrolling') ?? null;
}

const findScroller = () => (vel.mobile ? findPageScroller() : window);

/** What scrolls the current page: an element on mobile, the window on desktop. */
export async function getDefaultScrollable(): Promise<Scroller | null> {
  return findScroller();
}

/** Glides back to where the current page began, unless something lies over it. */
export async function scrollToPageTop(): Promise<void> {
  if (zarn.find('activeGallery') || Object.keys(vel._dialogs).length > 0) return;
  const page = navigationMgr.getPage();
  scrollTo(findPageScroller(), page?.initialScrollOffset ?? 0);
}

/** Scrolls to the top; without a scroller the current page. */
export function scrollToTop(scroller?: Scroller | null): void {
  scrollToPosition(scroller ?? findScroller(), 0);
}

/** Glides until the element stands that many pixels below the top. */
export function scrollToElement(
  element: Element | null | undefined,
  offset = 0,
  scroller: Scroller | null = findScroller(),
): void {
  if (!element || !scroller) return;
  scrollTo(scroller, getScrollOffset(scroller) + element.getBoundingClientRect().top - offset);
}

/** Glides to the element with the id, below what covers the top of the page. */
export function scrollToElementById(id: string): void {
  if (!id) return;
  const page = navigationMgr.getPage()?.widget;
  // Links may write the id percent-encoded.
  const names = [id, decodeURLPart(id)].map((name) => CSS.escape(name));
  const selector = names.map((name) => `#${name}, [${placeName}=${name}]`).join();
  // On phones, another page below may have the same places.
  const element = page?.querySelector(selector) ?? document.querySelector(selector);
  // A page that still slides in moves with its header.
  const covered = vel.mobile
    ? page?.querySelector('.page-header, .header-container')?.getBoundingClientRect().bottom
    : Number.parseInt(getComputedStyle(navigationMgr.pageContainer).paddingTop, 10);
  scrollToElement(element, covered || 0);
}

/** Glides to the element that an anchor such as "#contact" names. */
export function scrollToElementByHash(hash: string): void {
  scrollToElementById(hash.slice(1));
}
