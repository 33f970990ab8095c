/*
 * Counts the animation frames between lifting the finger from the first like button and the first
 * change in that button's markup.
 */
import type { App } from '../harness/startApp';
import { openPage } from './openPage';

/** How many frames after the touch the like button answers. */
export async function measureLike(app: App): Promise<number> {
  const page = await openPage(app, 'phone');
  const like = page.getByRole('switch', { name: 'Like' }).first();
  await like.waitFor();
  await page.waitForTimeout(1000);
  // Not awaited yet: the promise resolves only after the tap, so waiting here would never end.
  const frames = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const button = document.querySelector('.action-like') as Element;
        const look = () => button.outerHTML;
        button.addEventListener(
          'pointerup',
          () => {
            // Taken at the release, so a change from pressing down doesn't count. A change seen in
            // the first frame gives 1.
            const before = look();
            let count = 0;
            const next = () => {
              count++;
              if (look() === before) requestAnimationFrame(next);
              else resolve(count);
            };
            requestAnimationFrame(next);
          },
          { once: true },
        );
      }),
  );
  await like.tap();
  const result = await frames;
  await page.context().close();
  return result;
}
