import { type MouseEvent, useEffect, useRef, useState } from 'react';
import { menuAimDelay, type Point } from './menuAimDelay';

/** Pixels by which people may miss what they aim at. */
const TOLERANCE = 20;
/** Milliseconds after which a pointer that has not moved again rests. */
const REST_MS = 100;
/** So many movements of the pointer tell where it is heading. */
const TRAIL_LENGTH = 4;

/**
 * Knows which entry of a list has its fly-out open. On the way there the pointer crosses other entries, which have to
 * wait until it turns away or rests.
 */
export function useMenuAim() {
  const [openId, setOpenId] = useState<string>();
  const flyout = useRef<HTMLDivElement>(null);
  const trail = useRef<Point[]>([]);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const follow = ({ clientX, clientY }: MouseEvent) => {
    trail.current = [...trail.current, { x: clientX, y: clientY }].slice(-TRAIL_LENGTH);
  };
  const turnTo = (id: string | undefined) => {
    clearTimeout(timer.current);
    const points = trail.current;
    const latest = points[points.length - 1];
    const delay = flyout.current && latest && menuAimDelay(flyout.current, latest, points[0], TOLERANCE);
    trail.current = points.slice(-1);
    if (delay) timer.current = setTimeout(() => turnTo(id), delay + REST_MS);
    else setOpenId(id);
  };
  return { openId, flyout, follow, turnTo };
}
