import { readNote, writeNote } from './entryNotes';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';

/** So long a page may take to grow on until it reaches its reader's place, and to settle there, in milliseconds. */
const GROWING_MS = 10_000;
const SETTLING_MS = 3000;
const takesOver = ['wheel', 'pointerdown', 'keydown'];

/** How far down the reader is, and of each panel on the page whether it is open, as "0100". */
interface Place {
  top: number;
  panels: string;
}

function readPlace(): Place {
  const [top, panels = ''] = (readNote('place') ?? '').split(' ');
  return { top: Number(top), panels };
}

const isMoved = ({ top, panels }: Place) => top > 0 || panels.includes('1');

/** Whether the reader comes back to the page, and is led to the place where it was left. */
export const isReturning = (): boolean => isMoved(readPlace());

const findPanelButtons = (page: HTMLElement) => [
  ...page.querySelectorAll<HTMLElement>('.accordion-panel > h3 > button'),
];
const isOpen = (button: HTMLElement) => button.getAttribute('aria-expanded') === 'true';
const describePanels = (page: HTMLElement) =>
  findPanelButtons(page)
    .map((button) => Number(isOpen(button)))
    .join('');

/** Opens the panels that were open as soon as all are there; says whether they are. */
function openPanels(page: HTMLElement, panels: string): boolean {
  const buttons = findPanelButtons(page);
  if (buttons.length < panels.length) return false;
  for (const [index, button] of buttons.entries()) {
    if (isOpen(button) !== (panels[index] === '1')) button.click();
  }
  return true;
}

/** Opens what was open and scrolls down whenever the page grows, until its reader scrolls; returns what ends that. */
function returnTo({ top, panels }: Place, page: HTMLElement, onEnd: () => void): () => void {
  let hasPanels = false;
  let isThere = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const end = () => {
    growth.disconnect();
    clearTimeout(timer);
    for (const type of takesOver) window.removeEventListener(type, end);
    onEnd();
  };
  const growth = new ResizeObserver(() => {
    if (!hasPanels) hasPanels = openPanels(page, panels);
    window.scrollTo(0, top);
    if (isThere) return;
    // A list goes on loading when its end is in sight.
    isThere = Math.ceil(window.scrollY) >= top;
    clearTimeout(timer);
    timer = setTimeout(end, isThere ? SETTLING_MS : GROWING_MS);
  });
  for (const type of takesOver) window.addEventListener(type, end, { passive: true });
  growth.observe(page);
  return end;
}

let stopFollowing = () => {};

/** On desktops, takes readers who come back to a page, or load it again, to where they were, and follows them from there. */
export function followReader(nav: NavigationState, page: PageObject): void {
  const { widget } = page;
  if (page !== nav.page || !widget) return;
  stopFollowing();
  const place = readPlace();
  let isOnTheWay = isMoved(place) && !page.keepsPlace;
  const arrive = () => {
    isOnTheWay = false;
  };
  const endReturn = isOnTheWay ? returnTo(place, widget, arrive) : undefined;
  const keep = () => {
    // While another page is on its way, the entry is that one's. While this one grows, it holds the place to go to.
    if (nav.attempt || isOnTheWay || !widget.isConnected) return;
    writeNote('place', `${Math.round(window.scrollY)} ${describePanels(widget)}`);
  };
  // A panel opens right after the click.
  const keepLater = () => setTimeout(keep);
  window.addEventListener('scroll', keep, { passive: true });
  widget.addEventListener('click', keepLater);
  // On a slow line, this code can come after its reader has scrolled.
  keep();
  stopFollowing = () => {
    endReturn?.();
    window.removeEventListener('scroll', keep);
    widget.removeEventListener('click', keepLater);
  };
}
