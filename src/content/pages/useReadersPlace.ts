import { useEffect, useState } from 'react';
import { appEnvironment } from '../../core/environment/appEnvironment';

/** How long a page may go on growing, also above its reader's place. */
const PATIENCE_MS = 3000;
const takesOver = ['wheel', 'pointerdown', 'keydown'];

/** Browsers mark each entry of their history, so that one page can be in it more than once. */
const getPlaceKey = () => `place ${(window.history.state as { key?: string } | null)?.key ?? ''}`;

/** Scrolls down whenever the page grows, until its reader scrolls; returns what ends that. */
function returnTo(place: number, page: HTMLElement): () => void {
  const growth = new ResizeObserver(() => window.scrollTo(0, place));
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
  const [place] = useState(() => (appEnvironment.isMobile ? 0 : Number(sessionStorage.getItem(key))));
  useEffect(() => {
    if (!page || appEnvironment.isMobile) return;
    const end = place > 0 ? returnTo(place, page) : undefined;
    const keep = () => page.isConnected && sessionStorage.setItem(key, String(Math.round(window.scrollY)));
    window.addEventListener('scroll', keep, { passive: true });
    return () => {
      end?.();
      window.removeEventListener('scroll', keep);
    };
  }, [page, key, place]);
  return place > 0;
}
