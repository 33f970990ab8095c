/*
 * Follows an error record from the address parameter to the text that i18n shows for it.
 */
import { expect, test } from 'vitest';
import { i18n } from '../texts/i18n';
import { readErrorParameter } from './readErrorParameter';

const link = '<a href="https://elsewhere.example">sign in here</a>';
const shown = '&lt;a href=&quot;https://elsewhere.example&quot;&gt;sign in here&lt;/a&gt;';
// Both cases with this identifier fill the placeholder, one from input and one from
// extended.domain.
i18n.set('error.api.40105', 'Nobody knows {0}');

test.each<[object, string]>([
  [{ type: 'AnyException', message: 'Call us' }, 'error.unknown-error'],
  [{ identifier: 40105, input: [link] }, `Nobody knows ${shown}`],
  [{ identifier: 40105, extended: { domain: link } }, `Nobody knows ${shown}`],
])('the error %j of an address shows no words and no markup but the client’s own', (error, text) => {
  const parameter = JSON.stringify(error);
  expect(i18n.getErrorMessage(readErrorParameter(parameter))).toBe(text);
  // Encoded once more, the text starts with %7B and is no JSON, so the first parse gives null and
  // the decoded text is read.
  expect(i18n.getErrorMessage(readErrorParameter(encodeURIComponent(parameter)))).toBe(text);
});
