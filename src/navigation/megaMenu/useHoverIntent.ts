import { useEffect, useRef, useState } from 'react';

/** Milliseconds that the pointer rests on an element before that counts. */
const REST_MS = 200;

interface HoverHandlers {
  mouseenter: () => void;
  mouseleave: () => void;
}

/** Tells when people point at an element, and not only cross it or click. Returns the element, and what attaches it. */
export function useHoverIntent<Target extends HTMLElement>(
  handlers: HoverHandlers,
): [Target | null, (element: Target | null) => void] {
  const [element, setElement] = useState<Target | null>(null);
  const latest = useRef(handlers);
  latest.current = handlers;

  useEffect(() => {
    if (!element) return;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      timer = setTimeout(() => latest.current.mouseenter(), REST_MS);
    };
    const forget = () => {
      element.removeEventListener('mousemove', wait);
      clearTimeout(timer);
    };
    const listeners = {
      // A pointer that rests also enters what appears below it, as when a panel closes; nobody means that.
      mouseenter: () => element.addEventListener('mousemove', wait, { once: true }),
      mouseleave: () => {
        forget();
        latest.current.mouseleave();
      },
      click: forget,
    };
    const list = Object.entries(listeners);
    for (const [type, listener] of list) element.addEventListener(type, listener);
    return () => {
      forget();
      for (const [type, listener] of list) element.removeEventListener(type, listener);
    };
  }, [element]);

  return [element, setElement];
}
