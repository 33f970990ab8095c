/*
 * Checks that `load` and `loadJS` hand out a module only after its start function has settled. All
 * tests share the one registry on the window, so each uses names of its own.
 */
import { beforeAll, expect, test } from 'vitest';
import { Deferred } from '../deferred/Deferred';
import type { ModuleName } from './modules';
import { zarn } from './zarn';

const named = (name: string) => name as ModuleName;
const nextTurn = () => new Promise((resolve) => setTimeout(resolve));

/** The code of a module whose start function works first and then puts the finished object under its name. */
function slowModule(name: string, work: () => PromiseLike<unknown>) {
  const unfinished = { isFinished: false };
  zarn.setModule(named(name), unfinished as never);
  // This must follow `setModule` without an `await` between them: the link from a start function
  // to its module is cleared in the next microtask.
  zarn.initialize(async () => {
    await work();
    zarn.setModule(named(name), { isFinished: true } as never);
  });
  return { default: unfinished };
}

// Once the main function is registered, later start functions run at once instead of being queued.
beforeAll(() => zarn.initialize(() => {}, true));

test('whoever asks for a module while its start function runs gets it finished', async () => {
  const letGoOn = new Deferred<void>();
  zarn.provide({ [named('vel.slow')]: async () => slowModule('vel.slow', () => letGoOn) });
  const first = zarn.load(named('vel.slow'));
  // By now the unfinished object stands under the name, so the second `load` skips the loader and
  // has to wait by name.
  await nextTurn();
  const second = zarn.load(named('vel.slow'));
  letGoOn.resolve();
  expect(await Promise.all([first, second])).toEqual([{ isFinished: true }, { isFinished: true }]);
});

test('code that is loaded a second time is waited for like the first time', async () => {
  const letGoOn = new Deferred<void>();
  // The start function is running before `loadJS` is called; only the exported object ties the two
  // together.
  const code = slowModule('vel.bundled', () => letGoOn);
  await nextTurn();
  const loaded = zarn.loadJS(Promise.resolve(code));
  await nextTurn();
  expect(loaded.state()).toBe('pending');
  letGoOn.resolve();
  await loaded;
  expect(zarn.find(named('vel.bundled'))).toEqual({ isFinished: true });
});

test('a start function that loads another module does not wait for itself', async () => {
  zarn.provide({ [named('vel.needed')]: async () => slowModule('vel.needed', nextTurn) });
  // The outer start function is already noted as running when it calls `load`, which therefore
  // leaves it out of its wait. Otherwise both would wait forever.
  slowModule('vel.needing', () => zarn.load(named('vel.needed')));
  expect(await zarn.load(named('vel.needing'))).toEqual({ isFinished: true });
});
