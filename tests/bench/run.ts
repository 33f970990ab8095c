import { rmSync } from 'node:fs';
import { buildClient, builtClient } from '../../backend/build';
import { findChromium } from '../harness/findChromium';
import { startApp } from '../harness/startApp';
import { measureBuilds } from './measureBuilds';
import { prepareClient } from './prepareClient';

/*
 * Measures how fast the built client is: `npm run bench`. With the folder of another build, such as
 * `npm run bench -- ../before/dist/client`, it measures both in turn and shows them side by side. Limits are set only for
 * counts and ratios from one run, which hold on every machine.
 */

process.env.CHROMIUM_PATH = findChromium();
await buildClient();
const [other] = process.argv.slice(2);
const folders = await Promise.all([builtClient, ...(other ? [other] : [])].map(prepareClient));
const launch = { args: ['--screen-info={390x844 devicePixelRatio=2}', '--touch-events=enabled'] };
const apps = await Promise.all(folders.map((client) => startApp({ posts: 10_000 }, { ...launch, client })));
try {
  const figures = await measureBuilds(apps);
  const round = (value?: number) => value && Math.round(value * 100) / 100;
  console.table(
    figures.map(({ name, limit, values: [value, before] }) => ({
      figure: name,
      measured: round(value),
      ...(other && { 'other build': round(before) }),
      'at most': limit,
      holds: limit === undefined ? undefined : value <= limit,
    })),
  );
  if (figures.some(({ values: [value], limit }) => limit !== undefined && value > limit))
    process.exitCode = 1;
} finally {
  await Promise.all(apps.map((app) => app.close()));
  for (const folder of folders) rmSync(folder, { recursive: true });
}
