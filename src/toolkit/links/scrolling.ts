import { appEnvironment } from '../../core/environment/appEnvironment';
import './scrolling.css';

export type Scroller = (HTMLElement | Window) & { /** The pending step. */ animationID?: number };

/** How far the scroller is scrolled down, in pixels. */
export function getScrollOffset(scroller: Scroller): number {
  return 'scrollTop' in scroller ? scroller.scrollTop : scroller.scrollY;
}

/** Scrolls down by that many pixels, up for a negative number. */
export function scrollBy(scroller?: Scroller | null, pixels?: number | null): void {
  if (!scroller || !pixels) return;
  if (scroller.scrollBy) scroller.scrollBy({ top: pixels, behavior: 'instant' });
  else if ('scrollTop' in scroller) (scroller as HTMLElement).scrollTop += pixels;
}

/** Scrolls to the offset at once. */
export function scrollToPosition(scroller: Scroller | null | undefined, offset: number): void {
  if (!scroller) return;
  stopAnimation(scroller);
  scrollBy(scroller, offset - getScrollOffset(scroller));
}

/** Glides to the offset; a later call for the same scroller takes over. */
export function scrollTo(scroller: Scroller | null | undefined, target: number, step = 0): void {
  if (!scroller) return;
  if (step === 0) stopAnimation(scroller);
  const way = target - getScrollOffset(scroller);
  const distance = Math.abs(way);
  const length = Math.max(15, Math.floor((step * distance) / (distance < 1000 ? 15 : 30)));
  if (distance <= length || prefersNoMotion()) {
    scrollBy(scroller, way);
    stopAnimation(scroller);
    return;
  }
  if (appEnvironment.isIOS && 'classList' in scroller) scroller.classList.add('stop-momentum');
  scrollBy(scroller, Math.sign(way) * length);
  scroller.animationID = window.setTimeout(() => scrollTo(scroller, target, step + 1), 10);
}

function stopAnimation(scroller: Scroller): void {
  window.clearTimeout(scroller.animationID);
  if ('classList' in scroller) scroller.classList.remove('stop-momentum');
}

function prefersNoMotion(): boolean {
  return Boolean(window.matchMedia?.('(prefers-reduced-motion: reduce)').matches);
}
