/*
 * Captures the manager's resume listener in a variable, so that the test can cause a resume by
 * calling it.
 */
import { expect, test, vi } from 'vitest';
import { vel } from '../../core/root/vel';
import { AppResumeMgr } from './appResumeMgr';

test('callbacks run at every resume until they are taken back, also those that share a key or follow a broken one', () => {
  // The fixed clock makes the longer keys predictable: the second callback gets the suffix 1000,
  // and the third, finding that taken too, gets 1001.
  vi.spyOn(Date, 'now').mockReturnValue(1000);
  let resume = () => {};
  vel.addAppResumeListener = (listener) => {
    resume = listener;
  };
  const manager = new AppResumeMgr();
  const called: string[] = [];
  manager.subscribe('first', () => {
    throw new Error('broken');
  });
  const keys = ['a', 'b', 'c'].map((name) => manager.subscribe('client-editor', () => called.push(name)));
  expect(keys).toEqual(['client-editor', 'client-editor-1000', 'client-editor-1001']);
  expect(manager.subscribe('client-editor')).toBeUndefined();

  const report = vi.spyOn(console, 'error').mockReturnValue();
  resume();
  expect([manager.unsubscribe(keys[1]), manager.unsubscribe(keys[1])]).toEqual([true, false]);
  resume();
  expect(called).toEqual(['a', 'b', 'c', 'a', 'c']);
  expect(report).toHaveBeenCalledTimes(2);
});
