import { useEffect, useRef, useState } from 'react';
import { usePanel } from '../dialog/usePanel';

interface VisibilityOptions {
  initialIsVisible?: boolean;
  /** What counts as turning to something else. */
  eventName?: 'click' | 'mousedown';
  /** Whether such an event outside hides the panel; the first render's answer holds. */
  shouldClose?: (event: Event) => boolean;
}

/**
 * A list or panel that hides when people turn to something outside of it and of its anchor, such as the button that
 * opened it, and on Escape and the way back.
 */
export function useComponentVisible<
  Panel extends HTMLElement = HTMLDivElement,
  Anchor extends HTMLElement = HTMLDivElement,
>({ initialIsVisible = false, eventName = 'click', shouldClose }: VisibilityOptions = {}) {
  const [isComponentVisible, setIsComponentVisible] = useState(initialIsVisible);
  const anchor = useRef<Anchor>(null);
  const ref = useRef<Panel>(null);
  const mayClose = useRef(shouldClose);
  usePanel(isComponentVisible, () => {
    setIsComponentVisible(false);
    // The keyboard may have been in the panel.
    anchor.current?.focus();
  });

  useEffect(() => {
    const isInside = ({ target }: Event) =>
      Boolean(anchor.current?.contains(target as Node) || ref.current?.contains(target as Node));
    // A drag that begins in the panel and ends beside it gives a click there, too.
    let beganInside = false;
    const press = (event: Event) => {
      beganInside = isInside(event);
    };
    const follow = (event: Event) => {
      const isOutside = !isInside(event) && !beganInside;
      beganInside = false;
      if (isOutside && (mayClose.current?.(event) ?? true)) setIsComponentVisible(false);
    };
    // Before anybody below can stop the event.
    document.addEventListener('mousedown', press, true);
    document.addEventListener(eventName, follow, true);
    return () => {
      document.removeEventListener('mousedown', press, true);
      document.removeEventListener(eventName, follow, true);
    };
  }, [eventName]);

  return { anchor, ref, isComponentVisible, setIsComponentVisible };
}
