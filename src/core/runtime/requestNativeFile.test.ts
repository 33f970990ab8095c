/*
 * Replaces the phone's camera and alert with mocks that call back at once, and checks which file,
 * null or failure requestNativeFile makes of a reply.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { NativeBridge } from '../bridge/nativeBridge';
import { requestNativeFile } from './requestNativeFile';

const getImage = vi.fn();
const getVideo = vi.fn();
const alert = vi.fn();
beforeEach(() => {
  // Also drops the replies and counted calls of the test before.
  vi.resetAllMocks();
  window.nativeBridge = {
    capture: { getImage, getVideo },
    notification: { alert },
  } as unknown as NativeBridge;
});

// All rows answer a video request, so type and name follow the record alone: ext=MOV gives
// video/quicktime, and a full type such as image/png is kept but brings no file name.
test.each([
  [{ uri: 'file:1', type: 'image' }, 'image/jpeg', 'image.jpg'],
  [{ uri: 'file:1?ext=MOV', type: 'video' }, 'video/quicktime', 'video.mov'],
  [{ uri: 'file:1', type: 'video' }, 'video/mp4', 'video.mp4'],
  [{ uri: 'file:1', type: 'image/png' }, 'image/png', null],
])('a picked file %o is %s', async (record, mimeType, fileName) => {
  getVideo.mockImplementation((_options, success) => success(record));
  const file = await requestNativeFile({ type: 'video' });
  expect([file?.mimeType(), file?.fileName()]).toEqual([mimeType, fileName]);
});

test('a user who gives up picks nothing; one without access to the photos learns why', async () => {
  getImage.mockImplementationOnce((_options, _success, error) => error({ type: 'EXPECTED_FAILURE' }));
  expect(await requestNativeFile({ type: 'image' })).toBeNull();

  getImage.mockImplementationOnce((_options, _success, error) => error({ message: 'Storage is full' }));
  await expect(requestNativeFile({ type: 'image' })).rejects.toEqual({ message: 'Storage is full' });
  expect(alert).not.toHaveBeenCalled();

  const message = 'No asset could be located for the reference address';
  getImage.mockImplementationOnce((_options, _success, error) => error({ message }));
  // This request never settles after the alert, so awaiting it would hang the test.
  void requestNativeFile({ type: 'image' });
  await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce());
});
