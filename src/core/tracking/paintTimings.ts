import { onFCP, onLCP } from 'web-vitals';

type Report = (type: string, milliseconds: number) => void;

/** Reads the browser's entries of one kind, also those from before. */
function read(type: string, take: (entry: PerformanceEntry) => void): void {
  if (!PerformanceObserver.supportedEntryTypes.includes(type)) return;
  new PerformanceObserver((list) => list.getEntries().forEach(take)).observe({ type, buffered: true });
}

/** Reports when the page first painted, when its content came, and how long it took to hear the first input. */
export function measurePaints(report: Report): void {
  const reportPlausible: Report = (type, value) => {
    if (value >= 0 && value <= 15_000) report(type, value);
  };
  onFCP(({ value }) => reportPlausible('fcp', value));
  onLCP(({ value }) => reportPlausible('lcp', value));
  read('paint', ({ name, startTime }) => {
    if (name === 'first-paint') reportPlausible('fp', startTime);
  });
  read('first-input', (entry) => {
    reportPlausible('fid', (entry as PerformanceEventTiming).processingStart - entry.startTime);
  });
}
