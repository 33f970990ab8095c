import { zarn } from '../../core/registry/zarn';
import { wait } from '../../core/util/common';

/**
 * Brings the code of blocks, the living elements in texts. Without it they stay closed or hidden, so it is asked for until
 * it comes, less and less often.
 */
export async function startBlocks(): Promise<void> {
  const early: Parameters<typeof window.defineBlock>[0][] = [];
  // The branch's own scripts may run first and bring blocks, too.
  window.defineBlock = (block) => void early.push(block);
  for (let pause = 5000; ; pause *= 2) {
    try {
      const registry = await zarn.load('contentBlockRegistry');
      await registry.initialize(early.splice(0));
      return;
    } catch (error) {
      console.warn('The blocks in texts are not complete', error);
    }
    await wait(pause);
  }
}
