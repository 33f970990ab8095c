import { fileURLToPath } from 'node:url';
import { build } from 'vite';
import { buildClient, builtClient } from '../../backend/build';
import { findChromium } from '../harness/findChromium';
import { startApp } from '../harness/startApp';
import { measureLike } from './measureLike';
import { measureLongFeed } from './measureLongFeed';
import { measureStart, mobileNetwork } from './measureStart';

/*
 * Measures how fast the built client is: `npm run bench`. Every figure is a count or a ratio from one run, so that it
 * holds on every machine.
 */

process.env.CHROMIUM_PATH = findChromium();
await buildClient();
await build({
  configFile: false,
  root: fileURLToPath(new URL('bare', import.meta.url)),
  base: '/bare/',
  logLevel: 'warn',
  build: { outDir: `${builtClient}/bare`, emptyOutDir: true },
});

const app = await startApp({ posts: 10_000 });
try {
  const start = await measureStart(app);
  const onPhone = await measureStart(app, mobileNetwork);
  const frames = await measureLike(app);
  const feed = await measureLongFeed(app);
  const figures: [name: string, value: number, limit?: number][] = [
    ['First post after a cold start, times a bare page', start.ratio, 1.5],
    ['The same until that post can be liked', start.usableRatio],
    ['First post over a mobile network, times a bare page', onPhone.ratio],
    ['The same until that post can be liked over it', onPhone.usableRatio],
    ['Scripts until then, compressed, in KiB', start.scriptBytes / 1024, 160],
    ['Rows in the document at any time, of 10,000 posts', feed.mostRows, 60],
    ['Memory that a loaded post takes, in KiB', feed.bytesPerPost / 1024],
    ['Posts that were missing or came twice', feed.wrongPosts, 0],
    ['Frames until a like answers the finger', frames, 2],
  ];
  console.table(
    figures.map(([name, value, limit]) => ({
      figure: name,
      measured: Math.round(value * 100) / 100,
      'at most': limit,
      holds: limit === undefined ? undefined : value <= limit,
    })),
  );
  if (figures.some(([, value, limit]) => limit !== undefined && value > limit)) process.exitCode = 1;
} finally {
  await app.close();
}
