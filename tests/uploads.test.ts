/*
 * Drops a picture drawn in the browser on an upload field and checks that it is both shown and
 * stored. The picture goes through the real upload, then its preview is measured in the page and
 * its record looked up in the app's world.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './harness/startApp';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app?.close());

test('a dropped picture is stored and shown', async () => {
  const page = await app.open('/', { as: 'ada' });
  await page.waitForURL(/\/content\//);
  const shown = await page.evaluate(async () => {
    const FileUpload = await window.zarn.load('vel.ui.widget.FileUpload');
    const canvas = Object.assign(document.createElement('canvas'), { width: 60, height: 40 });
    canvas.getContext('2d')?.fillRect(0, 0, 60, 40);
    const picture = await fetch(canvas.toDataURL()).then((response) => response.blob());
    const dataTransfer = new DataTransfer();
    dataTransfer.items.add(new File([picture], 'hall.png', { type: 'image/png' }));

    const uploaded = new Promise((resolve) => {
      // The promise ends when the widget reports the upload as done, so the preview is looked for
      // after that.
      const { input } = new FileUpload({ parent: document.body, onUploadDone: resolve }).elements;
      input.dispatchEvent(new DragEvent('drop', { bubbles: true, cancelable: true, dataTransfer }));
    });
    await uploaded;
    const preview = document.querySelector<HTMLImageElement>('.file-upload .image-preview');
    // The natural size is known once the picture has been decoded.
    await preview?.decode();
    return [preview?.naturalWidth, preview?.naturalHeight];
  });
  expect(shown).toEqual([60, 40]);
  expect([...app.world.uploads.values()].at(-1)).toMatchObject({ name: 'hall.png', mimeType: 'image/png' });
});
