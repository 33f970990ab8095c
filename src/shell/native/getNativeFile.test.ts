/*
 * Checks which files getNativeFile asks the phone for, what it reports on failure and how it turns
 * a file into a Blob. The import of testPhone stands first because modules are evaluated in order,
 * and the tests need the phone in place. Messages to the user end in a spy instead of on the
 * screen.
 */
import './testPhone';
import { expect, test, vi } from 'vitest';
import type { NativeFile } from '../../core/bridge/nativeBridge';
import { vel } from '../../core/root/vel';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import '../../toolkit/dialog/Dialog';
import { getNativeFile } from './getNativeFile';

const { phone } = window;
// Without this flag getNativeFile returns at once and calls neither callback, so the promises
// below would stay pending.
vel.useNativeUpload = true;
vi.spyOn(window, 'scrollTo').mockReturnValue();
const show = vi.fn();
setGrowlAdapter({ show });

test('offers only what the gallery holds when the caller wants that', async () => {
  getNativeFile({ source: 'gallery' }, { onFinish: vi.fn() });
  // The dialog opens after its module has loaded, hence the polling. Two items remain: an image
  // and a video from the gallery.
  const items = await vi.waitFor(() => {
    const found = [...document.querySelectorAll<HTMLElement>('[select-item-id]')];
    expect(found).toHaveLength(2);
    return found;
  });
  items[1].click();
  await vi.waitFor(() => expect(phone.askedFor('capture.getVideo')).toEqual([[{ source: 'gallery' }]]));
});

test('tells of a failure, but not when the user has given up', async () => {
  // Settles through onError, which runs after the message is shown, so the spy can be checked
  // right after the await.
  const pick = () =>
    new Promise<void>((resolve) => getNativeFile({ type: 'image' }, { onFinish: vi.fn(), onError: resolve }));
  phone.fail('capture.getImage', { reason: { type: 'EXPECTED_FAILURE', message: 'cancelled' } });
  await pick();
  expect(show).not.toHaveBeenCalled();
  phone.fail('capture.getImage', { reason: { message: 'No space left' } });
  await pick();
  expect(show).toHaveBeenCalledWith('No space left', { type: 'error' });
});

test('gives the content when that is wanted', async () => {
  const picked: NativeFile = { uri: 'file:1', type: 'image' };
  const { capture, file } = window.nativeBridge ?? {};
  if (!capture || !file) throw new Error('There is no phone');
  vi.spyOn(capture, 'getImage').mockImplementation((_options, success) => success(picked));
  vi.spyOn(file, 'base64').mockImplementation((_file, success) => success(btoa('content')));
  const blob = await new Promise<Blob>((onFinish) =>
    getNativeFile({ type: 'image', convertToBlob: true }, { onFinish }),
  );
  // The type 'image' has no subtype, so image/png is assumed. The 7 is the length of 'content' in
  // bytes.
  expect([blob.type, blob.size]).toEqual(['image/png', 7]);
});
