import { useEffect, useRef } from 'react';
import { vel } from '../../core/root/vel';
import { PerformanceTracker } from '../../core/tracking/PerformanceTracker';
import { PullToRefresh } from './PullToRefresh';

interface PullToRefreshIndicatorProps {
  onLoad: () => Promise<unknown>;
  /** What the user pulls; the whole page until it is there. */
  parent?: HTMLElement | null;
}

/** Lets the user of a phone pull the page down to load it again. */
export function PullToRefreshIndicator({ onLoad, parent }: PullToRefreshIndicatorProps) {
  const place = useRef<HTMLDivElement>(null);
  const latest = useRef(onLoad);
  latest.current = onLoad;

  useEffect(() => {
    if (!vel.mobile) return;
    const control = new PullToRefresh(parent ?? document.documentElement, {
      callback: () => {
        const mark = PerformanceTracker.start('pull-to-refresh');
        return latest.current().finally(() => PerformanceTracker.finish(mark));
      },
    });
    place.current?.append(control.el);
    return () => control.dispose();
  }, [parent]);

  return <div ref={place} />;
}
