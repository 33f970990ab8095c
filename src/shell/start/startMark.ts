import { performanceTracker } from '../tracking/performanceTracker';

let mark: string | undefined;

/** Begins to measure how long the start takes. */
export function beginStart(): void {
  mark = performanceTracker.start('app_init');
}

/** Ends that measurement, once. */
export function finishStart(): void {
  if (mark) performanceTracker.finish(mark);
  mark = undefined;
}
