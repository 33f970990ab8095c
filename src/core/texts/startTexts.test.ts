/*
 * Starts the texts against a faked fetch and looks at what is requested, what the dictionary then
 * returns and what the page shows. The files map plays the server: a path with an entry answers
 * 200, any other 404. The dictionary lives as long as the module and is not emptied between tests,
 * so a text set by one test is still there in the next.
 */
import dayjs from 'dayjs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../environment/appEnvironment';
import { vel } from '../root/vel';
import { storageMgr } from '../storage/storageMgr';
import { i18n } from './i18n';
import { startTexts } from './startTexts';

const files = new Map<string, string>();
const asked: string[] = [];

beforeEach(() => {
  files.clear();
  asked.length = 0;
  vi.spyOn(navigator, 'language', 'get').mockReturnValue('de-DE');
  // Drops the query, so that files and expectations can name plain paths.
  vi.stubGlobal('fetch', async (address: string) => {
    const [path] = address.split('?');
    asked.push(path);
    return new Response(files.get(path) ?? '<h1>No such file</h1>', { status: files.has(path) ? 200 : 404 });
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vel.component = 'client';
});

// No file exists here, so both requests end in a warning, which is silenced. The option is on in
// both rows, yet only the client area asks for the informal texts.
test.each([
  ['client', ['/js/resources/ulva.de_DE_informal.json', '/js/shared/resources/ulva.de_DE_informal.json']],
  ['admin', ['/admin/js/resources/ulva.de_DE.json', '/js/shared/resources/ulva.de_DE.json']],
] as const)('the area %s loads its own texts and the shared ones', async (area, expected) => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(appEnvironment, 'getWhitelabelOption').mockReturnValue(true);
  vel.component = area;
  await startTexts();
  expect(asked).toEqual(expected);
});

test('shared texts win, the app has its title, and a broken bundle does no harm', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(appEnvironment, 'title', 'get').mockReturnValue({ en_US: 'One', de_DE: 'Eins' });
  document.head.innerHTML = '<meta name="application-name" content="">';
  files.set('/js/resources/ulva.de_DE.json', '{"a.own": "{1} von {0}", "a.both": "area"}');
  files.set('/js/shared/resources/ulva.de_DE.json', '{"a.both": "shared", "language.en_US.localized": "Aa"}');
  await startTexts();
  expect(i18n.get('a.both')).toBe('shared');
  // A single value counts as a list of one: 2 fills {0}, while {1} has no value and stays as it
  // is.
  expect([i18n.get('a.own', [2, 1]), i18n.get('a.own', 2), i18n.get('a.own')]).toEqual([
    '1 von 2',
    '{1} von 2',
    '{1} von {0}',
  ]);
  expect([i18n.get('a.none'), i18n.get('a.none', null, ''), i18n.get('a.none', null, null)]).toEqual([
    'a.none',
    '',
    null,
  ]);
  // Languages without a translated name are sorted by their locale, so "Aa" comes before "af_ZA".
  expect(i18n.getLocales()[0]).toBe('en_US');
  expect([i18n.get('app.title'), document.querySelector('meta')?.content]).toEqual(['Eins', 'Eins']);
  expect(document.documentElement.lang).toBe('de');

  // Parsing this body fails inside loadBundle, which warns and carries on with an empty bundle.
  files.set('/js/shared/resources/ulva.de_DE.json', '{broken');
  await expect(startTexts()).resolves.toBeUndefined();
});

test('a server that fails for a moment is asked again for the texts', async () => {
  // Fake timers have to be on before the start, so that the pauses between attempts pass without
  // real waiting. Both bundles draw on the one list of answers; once it is used up, every request
  // succeeds.
  vi.useFakeTimers();
  const answers = [500, 503, 200];
  vi.stubGlobal('fetch', async () => {
    const status = answers.shift() ?? 200;
    return new Response(status === 200 ? '{"a.late": "here"}' : '', { status });
  });
  const started = startTexts();
  await vi.advanceTimersByTimeAsync(5000);
  await started;
  vi.useRealTimers();
  expect(i18n.get('a.late')).toBe('here');
});

test('translators can see the keys in place of the texts', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  storageMgr.setItem('i18n_dev_mode', true);
  await startTexts();
  expect(i18n.get('app.title')).toBe('app.title');
  // The dictionary reads this setting only when the texts start, so keys keep showing until then;
  // the test below needs no texts.
  storageMgr.setItem('i18n_dev_mode', null);
});

// The first three keys differ from the date library's names: "no" is loaded as "nb", "hk" as
// "zh-hk" and "sr" as "sr-cyrl". The locale is global to the library, and ending with English
// restores its default.
test("dates read as the interface's language writes them", async () => {
  await i18n.useDateLocale('no');
  expect(dayjs('2024-03-05').format('MMMM')).toBe('mars');
  await i18n.useDateLocale('hk');
  expect(dayjs('2024-03-05').format('MMMM')).toBe('三月');
  await i18n.useDateLocale('sr');
  expect(dayjs('2024-03-05').format('MMMM')).toBe('Март');
  await i18n.useDateLocale('en');
  expect(dayjs('2024-03-05').format('MMMM')).toBe('March');
});
