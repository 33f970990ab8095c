import { type ComponentType, lazy } from 'react';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { wait } from '../../core/util/common';

const LONGEST_PAUSE_MS = 30_000;

/**
 * A part of a page whose code comes later. What gets lost on the way is asked for until it comes, for a part that fails
 * takes the page around it along.
 */
export const lazyPart = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(async () => {
    for (let pause = 1000; ; pause = Math.min(2 * pause, LONGEST_PAUSE_MS)) {
      try {
        return { default: await load() };
      } catch (error) {
        ignoreMissing(error);
      }
      await wait(pause);
    }
  });
