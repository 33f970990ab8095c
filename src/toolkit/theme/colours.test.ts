/*
 * Sends branch colours through `getThemeInfo` and the rules made from it, then checks which were
 * darkened and whether text stays readable. Contrast is measured on the finished style sheet, so
 * the whole path from branch to custom property is covered.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { Branch } from '../../core/records/branch';
import { getBranchColourRules } from './branchColourRules';
import { tint } from './colourLightness';
import { isDarkerColor, mixColors } from './colours';
import { getThemeInfo } from './getThemeInfo';
import { getContrast } from './readableColours';
import { getBranchStatusBarStyle } from './statusBar';
import { getThemeBgColorDarkened } from './themeGetters';

// Without this the mocked link colour would also apply to the tests that follow.
afterEach(() => vi.restoreAllMocks());

const branch = (backgroundColor?: string, textColor = '#ffffff'): Branch => ({
  id: '1',
  slug: 'demo',
  colors: { backgroundColor, textColor },
});

test.each([
  // Colour, first darkened, second darkened, too light, status bar
  ['#646464', false, false, false, 'light_content'],
  ['#c8c8c8', false, true, false, 'default'],
  ['#f5f5f5', true, true, false, 'default'],
  ['#ffffff', true, true, true, 'default'],
])('%s is darkened as far as its lightness asks', (colour, first, second, tooLightBg, statusBar) => {
  const info = getThemeInfo(branch(colour));
  // Only whether the shade changed is checked, not how far.
  expect(info.bgColorDarkened1 !== colour).toBe(first);
  expect(info.bgColorDarkened2 !== colour).toBe(second);
  expect(info.tooLightBg).toBe(tooLightBg);
  expect(getBranchStatusBarStyle(branch(colour))).toBe(statusBar);
});

test('the edition can name the colour of links; a branch without colours has no further ones', () => {
  vi.spyOn(appEnvironment, 'getWhitelabelOption').mockReturnValue('#aa0000');
  expect(getThemeInfo(branch('#ffffff')).bgColorDarkened2).toBe('#aa0000');
  // `Object.keys` also lists keys whose value is undefined, so the colour fields must be absent,
  // not just empty.
  expect(Object.keys(getThemeInfo(branch()))).toEqual(['logoURL', 'bgColor', 'bgImg']);
});

// Includes white on white, where neither colour can serve as it is, and colours written short or
// without "#".
test.each([
  ['#00a4fd', '#ffffff'],
  ['#ffd400', '#ffffff'],
  ['#e2001a', '#ffffff'],
  ['#ffd400', '#222222'],
  ['#ffffff', '#c8102e'],
  ['#ffffff', '#ffffff'],
  ['#101010', '#000000'],
  ['ffee99', '222'],
])('text on a branch of %s with %s can be read', (background, text) => {
  const theme = getThemeInfo(branch(background, text));
  const css = getBranchColourRules(theme);
  // The colon keeps `accent` from matching `accent-strong`. A value that isn't written with "#"
  // gives an empty string.
  const colour = (name: string) => new RegExp(`--${name}:(#\\w+)`).exec(css)?.[1] ?? '';
  expect(getContrast(colour('accent'), colour('on-accent'))).toBeGreaterThanOrEqual(4.5);
  // As text of the selected menu entry.
  const selected = tint('#f5f6f8', colour('accent-strong'), 0.1);
  // The ground holds a tenth of the same colour, so being readable on the plain ground wouldn't be
  // enough.
  expect(getContrast(colour('accent-strong'), selected)).toBeGreaterThanOrEqual(4.5);
  // As text of a dialog with the branch's theme.
  expect(getContrast(getThemeBgColorDarkened({ theme }), '#ffffff')).toBeGreaterThanOrEqual(4.5);
});

test('colours are mixed and compared by their channels', () => {
  // Four fifths black leave 0.2 × 255 = 51 per channel.
  expect(mixColors('#ffffff', '000', 0.8)).toBe('rgba(51,51,51,1)');
  expect(isDarkerColor('#808080')).toBe(false);
  expect(isDarkerColor('#7f7f7f')).toBe(true);
  // The threshold is capped at 255, and white, at exactly 255, isn't below it.
  expect(isDarkerColor('#ffffff', 300)).toBe(false);
});
