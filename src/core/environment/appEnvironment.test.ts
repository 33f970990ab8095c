/*
 * Takes the shared environment object through start-up with a stubbed fetch and reads the merged
 * configuration back through its getters. Each case stubs its answer before it calls initialize,
 * and the hook puts the real fetch back.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from './appEnvironment';

afterEach(() => vi.unstubAllGlobals());

const answer = (body: string, status = 200) =>
  vi.stubGlobal('fetch', async (address: string) => {
    expect(address).toBe('/app.json');
    return new Response(body, { status });
  });

test.each([
  ['', window.location.origin],
  ['/backend/', `${window.location.origin}/backend`],
  ['https://api.example', 'https://api.example'],
])('takes the backend address "%s" for %s', async (baseURL, full) => {
  answer(JSON.stringify({ system: { baseURL, type: 'live' }, publicArea: { apiToken: 't' } }));
  await appEnvironment.initialize();
  // The answer names neither region nor web addresses; withOrigin fills them in from the default
  // system record.
  expect(appEnvironment.system).toMatchObject({ baseURL: full, region: 'de', webURLs: {} });
  expect(appEnvironment.isProduction).toBe(true);
  expect(appEnvironment.hasPublicArea).toBe(true);
  expect(appEnvironment.getWhitelabelOption('disableProfile')).toBeUndefined();
});

test.each([
  ['no such file', 404],
  ['<!doctype html>', 200],
])('fails when the configuration is missing or unreadable', async (body, status) => {
  // The page with status 200 passes the status check and fails only when it is parsed as JSON.
  answer(body, status);
  await expect(appEnvironment.initialize()).rejects.toThrow();
});
