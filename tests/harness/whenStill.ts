import { setTimeout } from 'node:timers/promises';

/** What is measured once it has stayed the same for half a second: rows that load or get their heights move others. */
export async function whenStill<Value>(measure: () => Promise<Value>): Promise<Value> {
  for (let former = await measure(); ; ) {
    await setTimeout(500);
    const now = await measure();
    if (now === former) return now;
    former = now;
  }
}
