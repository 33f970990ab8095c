import { appEnvironment } from '../environment/appEnvironment';
import { featureFlags } from '../environment/featureFlags';
import { storageMgr } from '../storage/storageMgr';
import { randomText } from '../util/randomText';

interface PerformanceEvent {
  duration: number;
  /** Name of the step, or of one of the browser's own timings. */
  type: string;
  context: object;
  environment: { browser: string; os: string; native: boolean; version: string };
}

const queue: PerformanceEvent[] = [];
let followsPaints = false;

/** Whether the branch wants to know how fast its client is. */
export function isPerformanceTracked(): boolean {
  return featureFlags.has('ostrelan_client_performance_tracking');
}

/** Queues a measurement and sends what waits. */
export function reportPerformance(type: string, milliseconds: number, context: object = {}): void {
  const { browser, os, isNative, version } = appEnvironment;
  const environment = { browser, os, native: isNative, version };
  queue.push({ duration: milliseconds, type, context, environment });
  if (isPerformanceTracked() && !followsPaints) void followPaints();
  sendNext();
}

/** The browser keeps its own timings until somebody asks, so only branches that track them load what reads them. */
async function followPaints(): Promise<void> {
  followsPaints = true;
  try {
    const { measurePaints } = await import('./paintTimings');
    measurePaints(reportPerformance);
  } catch (error) {
    console.warn('Paint timings are not measured', error);
  }
}

/** The random text that says which events come from the same client, and nothing more. */
function trackingID(): string {
  const known = storageMgr.getItem<string>('vantro_ID');
  if (known) return known;
  const made = randomText(42);
  storageMgr.setItem('vantro_ID', made);
  return made;
}

/** Sends the oldest event; each answer sends the next one. An event that gets lost on the way is not repeated. */
function sendNext(): void {
  const service = appEnvironment.system.webURLs.vantro;
  const event = service && isPerformanceTracked() && queue.shift();
  if (!event) return;
  let answer: Promise<unknown>;
  try {
    answer = fetch(`${service}/event`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      referrerPolicy: 'no-referrer',
      mode: 'cors',
      cache: 'no-cache',
      body: JSON.stringify({ ...event, uuid: trackingID() }),
    });
  } catch {
    // An event that can't be written as JSON is left out.
    return void sendNext();
  }
  answer.then(sendNext, () => {});
}
