import { useEffect, useRef } from 'react';
import { useClient } from '../../core/slots/clientSlot';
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
  const { isMobile } = useClient();

  useEffect(() => {
    if (!isMobile) return;
    const control = new PullToRefresh(parent ?? document.documentElement, {
      callback: () => {
        const mark = PerformanceTracker.start('pull-to-refresh');
        return latest.current().finally(() => PerformanceTracker.finish(mark));
      },
    });
    place.current?.append(control.el);
    return () => control.dispose();
  }, [parent, isMobile]);

  return <div ref={place} />;
}
