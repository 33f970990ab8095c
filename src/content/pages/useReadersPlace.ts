import { useEffect, useState } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';

/** How long a page that still grows is scrolled to its reader's place again, in milliseconds. */
const PATIENCE_MS = 3000;
const takesOver = ['wheel', 'pointerdown', 'keydown'];

/** Browsers mark each entry of their history, so that one page can be in it more than once. */
const getPlaceKey = () => `place ${(window.history.state as { key?: string } | null)?.key ?? ''}`;

/** How far down the reader is, and of each panel on the page whether it is open, as "0100". */
interface Place {
  top: number;
  panels: string;
}

function readPlace(key: string): Place {
  const [top, panels = ''] = (sessionStorage.getItem(key) ?? '').split(' ');
  return { top: Number(top), panels };
}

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
function returnTo({ top, panels }: Place, page: HTMLElement): () => void {
  let hasPanels = false;
  const growth = new ResizeObserver(() => {
    if (!hasPanels) hasPanels = openPanels(page, panels);
    window.scrollTo(0, top);
  });
  const end = () => {
    growth.disconnect();
    clearTimeout(timer);
    for (const type of takesOver) window.removeEventListener(type, end);
  };
  const timer = setTimeout(end, PATIENCE_MS);
  for (const type of takesOver) window.addEventListener(type, end, { passive: true });
  growth.observe(page);
  return end;
}

/** On desktops, takes readers who come back to a page, or load it again, to where they were; says whether it does. */
export function useReadersPlace(page: HTMLElement | null): boolean {
  const [key] = useState(getPlaceKey);
  const [place] = useState(() => (appEnvironment.isMobile ? { top: 0, panels: '' } : readPlace(key)));
  const isReturning = place.top > 0 || place.panels.includes('1');
  useEffect(() => {
    if (!page || appEnvironment.isMobile) return;
    const end = isReturning ? returnTo(place, page) : undefined;
    const keep = () => {
      if (page.isConnected)
        sessionStorage.setItem(key, `${Math.round(window.scrollY)} ${describePanels(page)}`);
    };
    // A panel opens right after the click.
    const keepLater = () => setTimeout(keep);
    window.addEventListener('scroll', keep, { passive: true });
    page.addEventListener('click', keepLater);
    return () => {
      end?.();
      window.removeEventListener('scroll', keep);
      page.removeEventListener('click', keepLater);
    };
  }, [page, key, place, isReturning]);
  return isReturning;
}
