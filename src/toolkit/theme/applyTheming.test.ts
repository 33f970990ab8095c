/*
 * Applies branch looks to a style element in the document and reads back its text. Logos load only
 * when a test says so, which lets it choose the order in which they arrive. Calls that wait for a
 * logo are therefore not awaited before `loadLogo` has finished them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Branch } from '../../core/records/branch';
import { vel } from '../../core/root/vel';

/**
 * `vi.mock` is moved above the imports, so the map its factory uses must be hoisted as well.
 */
const loads = vi.hoisted(() => new Map<string, (image: object | null) => void>());
vi.mock('../images/preloadImages', () => ({
  preloadImgWithRetry: (address: string) => new Promise((resolve) => loads.set(address, resolve)),
}));

const styles = () => document.getElementById('theme-styles')?.textContent ?? '';
const branch = (name: string, backgroundColor: string): Branch => ({
  id: name,
  slug: name,
  colors: { backgroundColor, textColor: '#ffffff' },
  image: { icon: { url: `https://img.example/${name}.png` } },
});
const sea = branch('sea', '#123456');
const forest = branch('forest', '#0b5c33');

/**
 * Null stands for a logo that failed. The entry is removed first, so `loads` afterwards shows only
 * new requests.
 */
async function loadLogo(name: string, image: object | null = { naturalWidth: 90, naturalHeight: 36 }) {
  const finish = loads.get(`https://img.example/${name}.png`);
  loads.delete(`https://img.example/${name}.png`);
  finish?.(image);
  // Lets the code behind the `await` in `applyTheming` run before the test reads the styles.
  await Promise.resolve();
  await Promise.resolve();
}

let applyTheming: typeof import('./applyTheming').applyTheming;
beforeEach(async () => {
  document.head.innerHTML = '<style id="theme-styles"></style>';
  loads.clear();
  vel.component = 'client';
  vel.minimalUI = undefined;
  // The current look, the newest attempt and the styles already written live in module variables;
  // without a new copy they would leak into the next test.
  vi.resetModules();
  ({ applyTheming } = await import('./applyTheming'));
});

test('colours come early, the logo when it has loaded, and neither twice', async () => {
  void applyTheming(sea, true);
  expect(styles()).toContain('--accent:#123456');
  expect(styles()).not.toContain('sea.png');
  // The unfinished look must not count as the branch's.
  void applyTheming(sea, true);
  await loadLogo('sea');
  const finished = styles();
  expect(finished).toContain('sea.png');

  await applyTheming(sea);
  // An empty map proves that the finished styles were reused without asking for the logo again.
  expect(loads.size).toBe(0);
  expect(styles()).toBe(finished);
});

test('a slow logo of an earlier branch changes nothing any more', async () => {
  void applyTheming(sea);
  void applyTheming(forest);
  await loadLogo('forest');
  await loadLogo('sea');
  expect(styles()).toContain('forest.png');
  expect(styles()).not.toContain('sea.png');
});

test('a logo that did not load is tried again', async () => {
  void applyTheming(sea);
  await loadLogo('sea', null);
  expect(styles()).toContain('--accent:#123456');
  // The failed look was kept without `styles`, so this call can't take the shortcut and loads
  // again.
  void applyTheming(sea);
  await loadLogo('sea');
  expect(styles()).toContain('sea.png');
});

test('the administration has its own logos, and the branch colours only around the editor', async () => {
  vel.component = 'admin';
  await applyTheming(sea);
  expect(styles()).toContain('logo_en_white.png');
  expect(styles()).not.toContain('--accent');
  vel.minimalUI = true;
  void applyTheming(sea, true);
  expect(styles()).toMatch(/logo_en_white\.png.*--accent:#123456/);
});
