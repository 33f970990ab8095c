import { sizeof } from '../util/sizeof';
import { PerformanceTracker } from './PerformanceTracker';
import { isPerformanceTracked } from './performanceEvents';

/** Waits for an answer and reports how long it took and how much came for which plugin, by default the record's own. */
export async function trackFetch<Answer extends object>(
  markName: string,
  fetch: () => Promise<Answer>,
  pluginId?: string,
): Promise<Answer> {
  const mark = PerformanceTracker.start(markName);
  const answer = await fetch();
  if (isPerformanceTracked()) {
    const { pluginID } = answer as { pluginID?: string };
    PerformanceTracker.finish(mark, { pluginId: pluginId ?? pluginID, size: sizeof(answer) });
  }
  return answer;
}
