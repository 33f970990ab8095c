import { existsSync, readdirSync, renameSync, rmSync, statSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import type { Plugin } from 'vite';

const anHour = 3_600_000;

/**
 * Builds into a folder of its own, which takes the place of the last build when everything is in it. So a build that
 * breaks off changes nothing, and servers that run beside it always have a whole client. The last build stays beside
 * the new one, as `…-replaced`, for pages that are still open.
 */
export function replaceWhenDone(): Plugin {
  let place = '';
  let unfinished = '';
  return {
    name: 'replace-when-done',
    apply: 'build',
    config({ root = '', build }) {
      place = resolve(root, build?.outDir ?? 'dist');
      unfinished = `${place}-unfinished-`;
      return { build: { outDir: unfinished + process.pid } };
    },
    writeBundle: {
      order: 'post',
      sequential: true,
      async handler({ dir = '' }) {
        await replace(place, dir);
        removeOld(unfinished);
        this.info(`The client is in ${place}`);
      },
    },
  };
}

async function replace(place: string, finished: string): Promise<void> {
  const replaced = `${place}-replaced`;
  for (let tries = 1; ; tries++) {
    try {
      if (existsSync(place)) {
        rmSync(replaced, { recursive: true, force: true });
        renameSync(place, replaced);
      }
      return renameSync(finished, place);
    } catch (error) {
      // Another build may be doing the same, and Windows moves no folder while somebody reads a file in it.
      if (tries === 50) throw error;
      await setTimeout(100);
    }
  }
}

/** Removes what builds have left that were broken off. */
function removeOld(unfinished: string): void {
  const folder = dirname(unfinished);
  for (const path of readdirSync(folder).map((name) => join(folder, name))) {
    const isOld = path.startsWith(unfinished) && statSync(path).mtimeMs < Date.now() - anHour;
    if (isOld) rmSync(path, { recursive: true, force: true });
  }
}
