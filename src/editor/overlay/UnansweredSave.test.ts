/*
 * Checks how `holds` compares sent contents with stored ones, and when `UnansweredSave.find`
 * forgets a save.
 */
import { expect, test } from 'vitest';
import { fakeServer } from '../../core/requests/fakeServer';
import type { EditedContent } from './EditedContent';
import { holds, UnansweredSave } from './UnansweredSave';

const image = { original: { url: '/a.jpg' } };
const measured = { original: { url: '/a.jpg', width: 800 } };
const stored = { en_US: { title: 'One', teaser: null, content: '<p>One</p>', image: measured } };

// Only what was sent is compared, so the extra `width` doesn't matter. 'One ' is trimmed to 'One',
// '' equals the stored null, and a null for the absent `de_DE` counts as removed.
test.each<[string, object, boolean]>([
  ['what is stored, if it knows more of a picture', { en_US: { title: 'One ', teaser: '', image } }, true],
  ['another picture', { en_US: { image: { original: { url: '/b.jpg' } } } }, false],
  ['a picture that was taken away', { en_US: { image: null } }, false],
  ['another word', { en_US: { title: 'One', content: '<p>Two</p>' } }, false],
  ['another language', { de_DE: { title: 'One' } }, false],
  ['a language that was removed', { de_DE: null }, true],
  ['a language that is still to be removed', { en_US: null }, false],
])('a post holds %s: %o', (_, sent, isHeld) => {
  expect(holds(stored, sent)).toBe(isHeld);
});

test('what was sent counts as missing only when the server has said so', async () => {
  let isOverloaded = true;
  const refusal = { status: 503, body: { type: 'ServiceUnavailableException' } };
  fakeServer(() => (isOverloaded ? refusal : { body: { data: [] } }));
  // A new post makes the constructor list the channel at once, so the fake server has to be set up
  // before.
  const unanswered = new UnansweredSave({ isNew: true, _channelID: '1' } as EditedContent);
  unanswered.sent = { action: 'publish', time: 0, contents: {} };
  await expect(unanswered.find()).rejects.toMatchObject({ type: 'req-abort-server-down' });
  expect(unanswered.sent).toBeDefined();
  isOverloaded = false;
  // An empty list is an answer: the post isn't there, and `sent` is cleared.
  expect(await unanswered.find()).toBeUndefined();
  expect(unanswered.sent).toBeUndefined();
});
