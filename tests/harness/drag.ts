import type { Page } from 'playwright-core';

type Point = [x: number, y: number];

/** Moves a finger over the screen, from a point by so many pixels, and lifts it after a rest. */
export async function drag(page: Page, [x, y]: Point, [right, down]: Point, restMs = 150): Promise<void> {
  const devtools = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', part?: number) =>
    devtools.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: part === undefined ? [] : [{ x: x + right * part, y: y + down * part }],
    });
  await send('touchStart', 0);
  for (let step = 1; step <= 10; step++) await send('touchMove', step / 10);
  await page.waitForTimeout(restMs);
  await send('touchEnd');
}
