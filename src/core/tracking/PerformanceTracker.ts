import { randomText } from '../util/randomText';
import { isPerformanceTracked, reportPerformance } from './performanceEvents';

/** Marks that begin before the branch has said whether it tracks performance. */
export const PerformanceMark = { APP_INIT: 'app_init' } as const;

const earlyMarks: string[] = Object.values(PerformanceMark);
const begun = new Map<string, number>();

/** Begins to measure a named step and returns the mark that ends it. */
function start(markName: string, id = randomText(10)): string {
  const markId = `${markName}#${id}`;
  if (isPerformanceTracked() || earlyMarks.includes(markName)) begun.set(markId, performance.now());
  return markId;
}

/** Ends the measurement of a step and reports it with what else is known of it. */
function finish(markId: string, properties?: object): void {
  const beginning = begun.get(markId);
  if (beginning === undefined || !isPerformanceTracked()) return;
  begun.delete(markId);
  const [markName] = markId.split('#');
  reportPerformance(markName, performance.now() - beginning, properties);
}

/** Like `finish`, once what has been rendered is on the screen. */
function finishPaint(markId: string, properties?: object): void {
  setTimeout(() => finish(markId, properties));
}

/** Measures how long steps take, for branches that want to know. */
export const PerformanceTracker = { start, finish, finishPaint };
