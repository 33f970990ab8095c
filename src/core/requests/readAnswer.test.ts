/*
 * Checks how `readAnswer` drops null from decoded JSON, and that an error's record is free of it
 * too.
 */
import { expect, test } from 'vitest';
import { HttpStatusError } from './errors';
import { readAnswer } from './readAnswer';

// In the fourth case one of two entries is null, so the limit falls from 2 to 1 and the page still
// counts as full; the total stays 9.
test.each([
  ['null', undefined],
  ['{"links":{"like":{"href":"/l","parameters":null}},"image":null}', { links: { like: { href: '/l' } } }],
  ['{"rights":["READ",null],"children":{"data":[null]}}', { rights: ['READ'], children: { data: [] } }],
  [
    '{"data":[null,{"id":"7","rights":null}],"total":9,"limit":2}',
    { data: [{ id: '7' }], total: 9, limit: 1 },
  ],
  ['[null,{"entries":[null,{"id":"7"}]}]', [null, { entries: [{ id: '7' }] }]],
  ['{"data":null,"links":{}}', { data: [], links: {} }],
  ['{"total":0,"limit":5}', { data: [], total: 0, limit: 5 }],
  ['{"total":1,"isLiked":true}', { total: 1, isLiked: true }],
])('%s is read without what is null', (text, answer) => {
  // The strict comparison also fails for a key that is present but undefined, so fields must
  // really be deleted.
  expect(readAnswer(text)).toStrictEqual(answer);
});

test('a failure is known by its type, whatever the server leaves empty', () => {
  const failure = new HttpStatusError('POST', '/', 401, '{"type":"LoginFailedException","extended":null}');
  expect(failure.toApiError()).toStrictEqual({ type: 'LoginFailedException' });
});
