// @vitest-environment node
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { beforeEach, expect, test } from 'vitest';
import type { MediaRecord } from '../../src/core/records/media';
import { createTestServer } from '../testServer';

let server: Awaited<ReturnType<typeof createTestServer>>;
beforeEach(async () => {
  server = await createTestServer();
});

/**
 * The body is the raw picture, while name and kind travel beside it as JSON in a header, with the
 * file name percent-encoded.
 */
const upload = (payload: Buffer, mimeType: string) => {
  const headers = { 'corvane-media-meta': JSON.stringify({ type: 'image', fileName: 'My%20picture' }) };
  return server.signIn('ada')<MediaRecord>('POST /api/media', payload, {
    ...headers,
    'content-type': mimeType,
  });
};

test('an uploaded picture comes back in the sizes that addresses ask for', async () => {
  const { body } = await upload(createCanvas(300, 200).toBuffer('image/png'), 'image/png');
  const { pathname } = new URL(body.resourceInfo.url);
  // The settings go in as a segment of their own right before the file name, since the last
  // segment names the picture and those before it say what to do with it.
  const file = pathname.split('/').at(-1);
  // The original is 300 by 200. Limited to 150 by 150 it is halved to 150 by 100; a limit of 900
  // is wider than the picture, so nothing grows. In the chained case the last step decides the
  // size.
  const sizes = {
    'c_fill,w_48,h_48': [48, 48],
    'c_limit,w_150,h_150': [150, 100],
    'c_limit,w_900': [300, 200],
    'c_crop,x_10,y_20,w_60,h_40/c_fill,w_30,h_30': [30, 30],
    'c_blurpad,w_160,h_90,f_jpg': [160, 90],
  };
  for (const [settings, size] of Object.entries(sizes)) {
    const { status, bytes } = await server.fetch(pathname.replace(`${file}`, `${settings}/${file}`));
    const { width, height } = await loadImage(bytes);
    // The settings are part of the comparison so that a failure tells which case it was.
    expect([settings, status, width, height]).toEqual([settings, 200, ...size]);
  }
});

test('only pictures are taken as pictures, and only pictures are given out', async () => {
  const drawing = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg"><script>alert(1)</script></svg>');
  expect((await upload(drawing, 'image/svg+xml')).status).toBe(400);
  // Bytes that are no picture are refused even under a picture's content type.
  expect((await upload(Buffer.from('no picture'), 'image/png')).status).toBe(400);
  for (const path of ['%2e%2e/settings.ts', '..%2fsettings.ts', 'unknown.webp']) {
    expect((await server.fetch(`/media/image/upload/${path}`)).status).toBeGreaterThanOrEqual(400);
  }
});
