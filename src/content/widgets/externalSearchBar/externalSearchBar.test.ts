/*
 * Submits the drawn form under different settings and checks who acts on it: the browser, or the
 * widget by way of `window.open`. The table covers how the address is built, the last test what
 * holds without settings.
 */
import { fireEvent } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { vel } from '../../../core/root/vel';
import { ExternalSearchBar } from './ExternalSearchBar';

afterEach(() => {
  vel.native = false;
  vi.restoreAllMocks();
});

const trains = 'https://trains.example';

test.each([
  ['the browser itself', false, { url: trains }, ' a&b ', undefined],
  [
    'the first place',
    false,
    { url: `${trains}/{q}?x={q}`, 'param-placeholder': '{q}' },
    '$& ü',
    '/%24%26%20%C3%BC?x={q}',
  ],
  ['a parameter', 'android', { url: trains, 'param-name': 'to' }, ' a&b ', '?to=a%26b'],
  ['a further parameter', 'android', { url: `${trains}?from=here` }, 'a', '?from=here&q=a'],
  ['nothing', 'android', { url: trains }, '  ', undefined],
] as const)('words go to another site by %s', async (_, native, config, words, opened) => {
  // The handler asks only whether this is set, so any platform name would do.
  vel.native = native;
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const form = (await new ExternalSearchBar(config).getWidget()).querySelector('form') as HTMLFormElement;
  fireEvent.change(form.elements[0], { target: { value: words } });
  // fireEvent returns false once a handler has called preventDefault, so true means that the
  // browser would send the form.
  const isLeftToBrowser = fireEvent.submit(form);
  expect(isLeftToBrowser).toBe(!native && !('param-placeholder' in config));
  // An empty list is expected both when the browser takes over and when the words are blank.
  expect(open.mock.calls.map(([address]) => address)).toEqual(opened ? [trains + opened] : []);
});

test('without settings, the field asks nobody; an address that would run script counts as none', async () => {
  const form = (await new ExternalSearchBar({ url: 'javascript:alert(1)' }).getWidget()).querySelector(
    'form',
  );
  expect(form?.getAttribute('action')).toBe('about:blank');
  // The property gives the method in lower case, although the form is drawn with `GET`.
  expect(form).toMatchObject({ method: 'get', target: '_blank' });
  expect(form?.querySelector('input')).toMatchObject({ name: 'q', required: true });
});
