/*
 * Checks how widget settings turn into stored texts and back: Base64 JSON, device codes, group
 * lists and link addresses. Codecs and device codes are run in both directions, so a change to one
 * side alone fails here. The link tables pair what an editor types with the address that is stored
 * for it.
 */
import { expect, test } from 'vitest';
import { decodeBase64Json, decodeDataUri, encodeBase64Json, encodeDataUri } from './dataCodecs';
import { fromDeviceVisibility, toDeviceVisibility } from './deviceVisibility';
import { joinIds, splitIds } from './groupList';
import { getLinkType, isUsableAddress, normalizeLinkHref, toHref } from './linkTarget';

test('values survive as attribute texts, whatever their letters', () => {
  // btoa rejects characters above 255, so the Cyrillic letters and the emoji survive only because
  // the JSON becomes UTF-8 bytes first.
  const value = { title: 'Привет, Jürgen 👋', onCard: false };
  expect(decodeBase64Json(encodeBase64Json(value))).toEqual(value);
  expect(decodeDataUri(encodeDataUri(value))).toEqual(value);
  expect(decodeDataUri('plain')).toBe('plain');
});

test.each([
  ['', true, true],
  ['desktop', true, false],
  ['mobile', false, true],
  ['none', false, false],
])('devices are stored as "%s"', (code, webVisibility, mobileVisibility) => {
  expect(toDeviceVisibility({ webVisibility, mobileVisibility })).toBe(code);
  expect(fromDeviceVisibility(code)).toEqual({ webVisibility, mobileVisibility });
});

test('an unknown device code means all devices', () => {
  expect(fromDeviceVisibility('both')).toEqual({ webVisibility: true, mobileVisibility: true });
});

test('group lists are read with blanks and stored without', () => {
  // The comma at the end yields an empty entry, which is dropped.
  expect(splitIds(' sales , it,')).toEqual(['sales', 'it']);
  expect(joinIds([{ id: 'sales' }, { id: 'it' }])).toBe('sales,it');
  expect(joinIds(undefined)).toBeUndefined();
});

// The script address contains "://", which isComplete would accept, so it comes out empty only
// because sanitizeURL runs first.
test.each([
  ['link', 'kesmo.example/plan', 'https://kesmo.example/plan'],
  ['link', 'http://kesmo.example', 'http://kesmo.example'],
  ['link', '/content/page/7', `${window.location.origin}/content/page/7`],
  ['link', 'javascript://%0Aalert(1)', ''],
  ['email', 'hr@kesmo.example', 'mailto:hr@kesmo.example'],
  ['phone', 'tel:112', 'tel:112'],
] as const)('a %s to "%s" is stored as "%s"', (type, typed, stored) => {
  expect(normalizeLinkHref(type, typed)).toBe(stored);
  if (stored) expect(getLinkType(stored)).toBe(type);
});

test.each([
  ['anna@example.com', 'mailto:anna@example.com'],
  ['anna@example.com?subject=Hi', 'mailto:anna@example.com?subject=Hi'],
  ['Mailto:anna@example.com', 'Mailto:anna@example.com'],
  ['https://example.com/?to=anna@example.com', 'https://example.com/?to=anna@example.com'],
  [' 0561/555 00', 'tel:056155500'],
  ['example.com/plan', 'https://example.com/plan'],
  ['10.0.0.7', 'https://10.0.0.7'],
  ['#plan', '#plan'],
  ['sms:+49561555', 'sms:+49561555'],
  ['{{user.website}}', '{{user.website}}'],
  ['intranet:8080/plan', 'https://intranet:8080/plan'],
  ['javascript:alert(1)', ''],
])('"%s" leads to "%s"', (typed, href) => {
  expect(toHref(typed)).toBe(href);
});

test('an untouched address stays as it was stored', () => {
  expect(toHref('/profile', '/profile')).toBe('/profile');
});

// The blank before "P:" doesn't hide the folder, as isFolder trims the address before it looks.
test.each(['javascript:alert(1)', '\\\\server\\plans', ' P:\\Plans\\a.docx'])(
  'readers could not follow "%s", which stays only where it is stored',
  (address) => {
    expect(isUsableAddress(address)).toBe(false);
    expect(isUsableAddress(address, address)).toBe(true);
  },
);
