import { type ComponentType, lazy } from 'react';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { isOutdated, renewClient } from '../../core/navigation/renewClient';
import { wait } from '../../core/util/common';

const LONGEST_PAUSE_MS = 30_000;

/**
 * A part of a page whose code comes later. What gets lost on the way is asked for until it comes, for a part that fails
 * takes the page around it along. A server that has another version by now has the code no more.
 */
export const lazyPart = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(async () => {
    let wasRenewed = false;
    for (let pause = 1000; ; pause = Math.min(2 * pause, LONGEST_PAUSE_MS)) {
      try {
        return { default: await load() };
      } catch (error) {
        ignoreMissing(error);
      }
      // Only once, for whoever has chosen files is asked about them.
      if (!wasRenewed && (await isOutdated().catch(() => false))) {
        wasRenewed = true;
        await renewClient();
      }
      await wait(pause);
    }
  });
