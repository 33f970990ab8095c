import type { Locator } from 'playwright-core';

/** Moves an entry of a sorted list by keyboard, and waits after each key for what the list says, as people do. */
export async function moveEntry(handle: Locator, from: number, to: number): Promise<void> {
  const page = handle.page();
  const hear = (text: string) => page.getByText(text, { exact: true }).waitFor({ state: 'attached' });
  await handle.press('Space');
  await hear(`Position ${from}.`);
  // The list listens for the next keys a moment after it has begun to speak.
  await page.evaluate(() => new Promise((done) => requestAnimationFrame(() => setTimeout(done))));
  const step = Math.sign(to - from);
  for (let position = from; position !== to; ) {
    await page.keyboard.press(step > 0 ? 'ArrowDown' : 'ArrowUp');
    position += step;
    await hear(`Position ${position}.`);
  }
  await page.keyboard.press('Space');
  await hear(`Dropped at position ${to}.`);
}
