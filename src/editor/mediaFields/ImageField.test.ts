/*
 * Drops a picture on the field, sets the value to null while the request is open and only then
 * lets the server answer. The field must be unblocked before that answer and still be empty after
 * it.
 */
import { expect, test, vi } from 'vitest';
import { Deferred } from '../../core/deferred/Deferred';
import { fakeServer } from '../../core/requests/fakeServer';
import { ImageField } from './ImageField';

test('a picture that is taken back while it is stored counts for nothing, and nobody waits for it', async () => {
  const late = new Deferred<{ body: unknown }>();
  const server = fakeServer(() => late.then((answer) => answer));
  const field = new ImageField({ slug: 'image' });
  const parent = document.createElement('div');
  field.render(parent, 1);
  field.switchLanguage('en_US', true);
  const files = [new File(['x'], 'hall.png', { type: 'image/png' })];
  const drop = Object.assign(new Event('drop', { bubbles: true }), {
    dataTransfer: { types: ['Files'], files },
  });
  parent.querySelector('.input')?.dispatchEvent(drop);
  await vi.waitFor(() => expect(server.requests.at(-1)?.path).toContain('/upload/images'));
  expect(field.isBlocked()).toBe(true);

  field.setValue(null);
  await vi.waitFor(() => expect(field.isBlocked()).toBe(false));
  late.resolve({ body: { original: { url: '/media/hall.png' } } });
  // One turn of the timer lets the callbacks of the late answer run; without it, the check could
  // pass before they had a chance to set anything.
  await new Promise((resolve) => setTimeout(resolve));
  expect(field.getValue()).toBe(null);
});
