import { PerformanceMark, PerformanceTracker } from '../../core/tracking/PerformanceTracker';

let mark: string | undefined;

/** Begins to measure how long the start takes. */
export function beginStart(): void {
  mark = PerformanceTracker.start(PerformanceMark.APP_INIT);
}

/** Ends that measurement, once. */
export function finishStart(): void {
  if (mark) PerformanceTracker.finish(mark);
  mark = undefined;
}
