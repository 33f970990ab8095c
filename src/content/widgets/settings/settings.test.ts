import { expect, test } from 'vitest';
import { decodeBase64Json, decodeDataUri, encodeBase64Json, encodeDataUri } from './dataCodecs';
import { fromDeviceVisibility, toDeviceVisibility } from './deviceVisibility';
import { joinIds, splitIds } from './groupList';

test('values survive as attribute texts, whatever their letters', () => {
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
  expect(splitIds(' sales , it,')).toEqual(['sales', 'it']);
  expect(joinIds([{ id: 'sales' }, { id: 'it' }])).toBe('sales,it');
  expect(joinIds(undefined)).toBeUndefined();
});
