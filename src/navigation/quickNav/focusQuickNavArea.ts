import { blur } from '../../core/dom/blur';

/** The parts of the page between which the keyboard can jump, by the ids of their elements. */
export type QuickNavArea = 'content' | 'header' | 'menu' | 'mega-menu' | 'sidebar';

/** Moves the focus to the content, or to the first thing in another part of the page that can be seen and focused. */
export function focusQuickNavArea(area: QuickNavArea = 'content'): void {
  blur();
  const element = document.getElementById(area);
  if (!element) return;
  const candidates = area === 'content' ? [element] : element.querySelectorAll<HTMLElement>('*');
  for (const candidate of candidates) {
    candidate.focus({ preventScroll: true });
    if (candidate === document.activeElement) return;
  }
}
