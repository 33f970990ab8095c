import { type RefObject, useLayoutEffect, useRef, useState } from 'react';

/** Steps in the size 1. Whole steps are counted, because fractions that are added up miss the limits. */
const STEPS_PER_SIZE = 5;
const MIN_STEPS = 1;
const MAX_STEPS = 10;

/** Enlarges what an area shows in steps of a fifth; what stood in the middle stays there. */
export function useZoom(area: RefObject<HTMLElement | null>) {
  const [steps, setSteps] = useState(STEPS_PER_SIZE);
  const shown = useRef(steps);

  useLayoutEffect(() => {
    const growth = steps / shown.current;
    shown.current = steps;
    const { current: element } = area;
    if (!element || growth === 1) return;
    const { scrollTop, scrollLeft, clientHeight, clientWidth } = element;
    element.scrollTop = (scrollTop + clientHeight / 2) * growth - clientHeight / 2;
    element.scrollLeft = (scrollLeft + clientWidth / 2) * growth - clientWidth / 2;
  }, [steps, area]);

  return {
    scale: steps / STEPS_PER_SIZE,
    canZoomIn: steps < MAX_STEPS,
    canZoomOut: steps > MIN_STEPS,
    zoomIn: () => setSteps((now) => Math.min(now + 1, MAX_STEPS)),
    zoomOut: () => setSteps((now) => Math.max(now - 1, MIN_STEPS)),
  };
}
