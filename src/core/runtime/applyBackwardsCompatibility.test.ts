/*
 * Checks that `applyBackwardsCompatibility` fills in what an older client lacks and leaves the
 * rest alone. The tests replace the theme and the request builder in their shared slots, so the
 * order of steps matters: the builder that is there at first has to be checked before the older
 * one is set.
 */
import { expect, test } from 'vitest';
import type { RequestBuilderAdapter } from '../requests/RequestBuilder';
import { getRequestBuilder, setRequestBuilder } from '../slots/requestBuilderSlot';
import { defaultTheme, getTheme, setTheme } from '../slots/themeSlot';
import { applyBackwardsCompatibility } from './applyBackwardsCompatibility';
import { RuntimeFormData } from './RuntimeFormData';

test('completes an older theme without changing what it has', () => {
  const expected = { ...defaultTheme.colors, white: '#eee' };
  // Takes one colour out; it must come back from the default theme, while the changed white stays
  // "#eee".
  const { clientPrimary, ...colors } = expected;
  setTheme({ ...defaultTheme, colors } as never);
  applyBackwardsCompatibility();
  expect(getTheme().colors).toEqual(expected);
});

test('a current request builder stays, an older one learns to send picked files', () => {
  expect(applyBackwardsCompatibility()).toBe(getRequestBuilder());
  const url = new URL('https://backend.example/api');
  // Has no version, which counts as 0 and so gets it adapted. It reads the body as `content` and
  // nests the request beside the address.
  const older = {
    buildUrl: () => url,
    buildRequest: ({ content }: { content: unknown }) => ({
      url,
      request: { method: 'POST', body: content },
    }),
  };
  setRequestBuilder(older as unknown as RequestBuilderAdapter);
  const builder = applyBackwardsCompatibility();
  expect(builder.version).toBe(2);
  // The adapter has passed `body` on as `content` and flattened the nested result.
  expect(builder.buildRequest({ method: 'POST', body: 'text' })).toEqual({
    url,
    method: 'POST',
    body: 'text',
  });
  const body = new RuntimeFormData();
  // The old builder is given an empty `FormData`; the very form passed in must be back in the
  // result.
  expect(builder.buildRequest({ method: 'POST', body }).body).toBe(body);
});
