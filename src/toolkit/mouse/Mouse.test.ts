/*
 * Drives `Mouse` with an element of fixed measures and checks that handlers depend on direction as
 * well as position.
 */
import { expect, test, vi } from 'vitest';
import { Mouse } from './Mouse';

test('tells when the user reaches the end, and the top again', () => {
  const list = document.createElement('div');
  Object.defineProperties(list, { scrollHeight: { value: 2000 }, clientHeight: { value: 500 } });
  const scrollTo = (top: number) => {
    list.scrollTop = top;
    list.dispatchEvent(new Event('scroll'));
  };
  const onEnd = vi.fn();
  const onStart = vi.fn();
  const mouse = new Mouse(list);
  mouse.on('scrollend', onEnd);
  mouse.on('scrollstart', onStart);
  scrollTo(600);
  expect(onEnd).not.toHaveBeenCalled();
  scrollTo(1300);
  expect(onEnd).toHaveBeenCalledTimes(1);
  // The end zone starts at 2000 - 500 - 300 = 1200, so 1250 lies inside it, but it is reached
  // upwards and must not count.
  scrollTo(1250);
  expect(onEnd).toHaveBeenCalledTimes(1);
  scrollTo(0);
  expect(onStart).toHaveBeenCalledTimes(1);
  mouse.off('scrollend', onEnd);
  scrollTo(1500);
  expect(onEnd).toHaveBeenCalledTimes(1);
});
