/*
 * Checks the elements that renderWidgetOverlayMenu returns: which buttons they hold, when there is
 * null instead, and which signs tell of limited visibility.
 */
import { expect, test } from 'vitest';
import type { WidgetConfig } from '../../content/widgets/WidgetConfig';
import { vel } from '../../core/root/vel';
import { renderWidgetOverlayMenu } from './renderWidgetOverlayMenu';

/**
 * The config comes last, so that a case can override the defaults, as isEditor: false does.
 */
const show = (deviceVisibility: string, groups: object = {}, config: WidgetConfig = {}) =>
  renderWidgetOverlayMenu('w-7', {
    isEditor: true,
    'device-visibility': deviceVisibility,
    visibility: { environment: {}, groups },
    ...config,
  });
const ids = (count: number) => Array.from({ length: count }, (_, index) => `g${index}`).join(', ');

test('the menu names its widget to the editor; readers and phones have none', () => {
  const buttons = [...(show('')?.querySelectorAll<HTMLElement>('button') ?? [])];
  expect(buttons.map(({ dataset }) => `${dataset.operationType} ${dataset.targetWidgetId}`)).toEqual([
    'edit w-7',
    'toggle-card w-7',
    'delete w-7',
  ]);
  expect(show('', {}, { isEditor: false })).toBeNull();
  // This object is shared, so the flag goes back to false; otherwise the cases below would get
  // null.
  vel.mobile = true;
  expect(show('')).toBeNull();
  vel.mobile = false;
});

// Where both lists are given, only onlyif counts: 2 and 5 groups give "2". Twelve groups are cut
// to "9+" or "-9".
test.each([
  ['', {}, 0, undefined],
  ['desktop', {}, 1, undefined],
  ['none', { onlyif: ids(12) }, 3, '9+'],
  ['', { onlyif: ids(2), unless: ids(5) }, 1, '2'],
  ['', { unless: ids(3) }, 1, '-3'],
  ['', { unless: ids(12) }, 1, '-9'],
])('shown on "%s" and for groups %o, a widget has %i signs', (devices, groups, count, badge) => {
  const menu = show(devices, groups);
  expect(menu?.querySelectorAll('.ui-commons__widget-overlay-menu__indicator')).toHaveLength(count);
  expect(menu?.querySelector('.ui-commons__widget-overlay-menu__badge')?.textContent).toBe(badge);
});
