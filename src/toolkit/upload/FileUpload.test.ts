/*
 * Drives `FileUpload` the way its callers and users do, through `uploadFile`, drop events, clicks
 * and the runtime's file picker, and checks what comes out: requests on a fake server, toasts, the
 * value and the state of the box. The toast mock, the registry and the slots for toasts, runtime
 * and texts are shared between the tests; only the toast mock is cleared before each one. Uploads
 * also send tracking requests, so tests that count or compare what was stored filter those out.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type CallContext, call } from '../../core/api/call';
import { Deferred } from '../../core/deferred/Deferred';
import type { ApiError } from '../../core/errors/ApiError';
import { zarn } from '../../core/registry/zarn';
import { fakeServer } from '../../core/requests/fakeServer';
import { WebFileHandle } from '../../core/runtime/WebFileHandle';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { getRuntime, setRuntime } from '../../core/slots/runtimeSlot';
import { i18n } from '../../core/texts/i18n';
import { FileUpload } from './FileUpload';
import type { FileUploadOptions } from './FileUploadOptions';

const toast = vi.fn();
const image = { original: { url: '/media/hall.jpg' }, compact: { url: '/media/hall-small.jpg' } };
/**
 * One "x" is one byte, so `size` is the exact file size that the limit is compared with.
 */
const file = (type = 'image/png', size = 1) =>
  new WebFileHandle(new Blob(['x'.repeat(size)], { type }), 'hall');
/**
 * The paths that reached a store, without their query; tracking requests go to the same server and
 * would spoil the count.
 */
const stores = (server: ReturnType<typeof fakeServer>) =>
  server.requests.map(({ path }) => path.split('?')[0]).filter((path) => !path.includes('track'));

/**
 * Fires at the drop target and relies on bubbling, since the listener sits on the container. An
 * empty list plays dragged text, which has no "Files" type. The event is returned for its
 * `defaultPrevented`, which stays false on an event that is not cancelable.
 */
function drop(upload: FileUpload, files: File[]) {
  const dataTransfer = { types: files.length ? ['Files'] : ['text/plain'], files };
  const event = Object.assign(new Event('drop', { bubbles: true, cancelable: true }), { dataTransfer });
  upload.elements.input.dispatchEvent(event);
  return event;
}

beforeEach(() => {
  toast.mockClear();
  setGrowlAdapter({ show: toast });
  i18n.set('error.FileUpload.too-big', 'At most {0}.');
  i18n.set('error.FileUpload.wrong-type', 'Not this kind.');
});

test.each<[string, FileUploadOptions, WebFileHandle, string]>([
  ['too large', { allowedFileSize: 1024 }, file('image/png', 1025), 'At most 1.0 KB.'],
  ['of another kind', { accepts: 'image/*' }, file('application/pdf'), 'Not this kind.'],
])('a file that is %s is refused before it is sent', async (_, options, refused, message) => {
  const server = fakeServer();
  const upload = new FileUpload(options);
  await upload.uploadFile(refused, 'drop');
  expect(toast).toHaveBeenCalledExactlyOnceWith(message, { type: 'error' });
  expect(server.requests).toEqual([]);
  // The exact class list shows that the busy state was taken back after the refusal and that no
  // file is marked as present.
  expect(upload.elements.container.className).toBe('file-upload');
});

// Without `accepts` the box takes "*", so `getRefusal` lets the PDF pass. The refusal comes out of
// `storeImage` instead and reaches the toast as an error object, not as a plain text.
test('the image store says by itself that it takes only pictures', async () => {
  fakeServer();
  await new FileUpload().uploadFile(file('application/pdf'), 'drop');
  expect(toast.mock.lastCall?.[0]).toMatchObject({ type: 'FileUpload.wrong-type' });
});

// The columns after the options are the server's answer, the expected value and the address in the
// preview. With the full result the value is the record, yet the preview still needs an address:
// `original` by default, or the one in `resourceInfo`.
test.each<[string, FileUploadOptions, unknown, unknown, string]>([
  ['an address', { resultProperty: 'compact' }, image, '/media/hall-small.jpg', '/media/hall-small.jpg'],
  ['the picture', { returnFullResult: true }, image, image, '/media/hall.jpg'],
  [
    'the record of the media store',
    { returnFullResult: true, useMediaAPI: true },
    { resourceInfo: { url: '/media/1' } },
    { resourceInfo: { url: '/media/1' } },
    '/media/1',
  ],
])('a finished upload gives %s and shows it', async (_, options, body, value, address) => {
  fakeServer(() => ({ body }));
  const onUploadDone = vi.fn();
  const upload = new FileUpload({ ...options, onUploadDone });
  await upload.uploadFile(file(), 'click');
  expect(onUploadDone).toHaveBeenCalledExactlyOnceWith(value);
  expect(upload.getValue()).toEqual(value);
  // The attribute holds the address as it was set; the `src` property would give it resolved
  // against the page.
  expect(upload.elements.preview?.getAttribute('src')).toBe(address);
  expect(upload.elements.container.classList).toContain('has-file');
});

test('only the first dropped file is uploaded, and a busy box takes no other', async () => {
  // This answer never comes, so the box stays busy until the end of the test.
  const server = fakeServer(() => new Promise(() => {}));
  const requestFile = vi.fn();
  setRuntime({ ...getRuntime(), requestFile });
  const upload = new FileUpload();
  const picture = new File(['x'], 'hall.png', { type: 'image/png' });
  drop(upload, []);
  expect(upload.elements.container.hasAttribute('aria-busy')).toBe(false);
  // `uploadFile` disables the box before its first await, so the next drop already finds it busy.
  drop(upload, [picture, picture]);
  // A busy box still has to cancel the drop, or the browser would open the file in place of the
  // page.
  expect(drop(upload, [picture]).defaultPrevented).toBe(true);
  upload.elements.input.click();
  // One request for three dropped files: the second of the pair and the later drop are both
  // ignored.
  await vi.waitFor(() => expect(stores(server)).toEqual(['/upload/images']));
  expect(requestFile).not.toHaveBeenCalled();
});

test('a file that the phone hands over after it was given up is not sent', () => {
  const server = fakeServer();
  const requestFile = vi.fn();
  setRuntime({ ...getRuntime(), requestFile });
  const upload = new FileUpload();
  upload.requestFile();
  upload.cancelCalls();
  // The second argument is the callback for the chosen file. It still holds the signal that
  // `cancelCalls` aborted, so it never gets to `uploadFile`, and not even a tracking request goes
  // out.
  requestFile.mock.lastCall?.[1](file());
  expect(server.requests).toEqual([]);
});

/**
 * The ways to give up a running upload. All of them abort the same controller, but `dispose` also
 * closes the box for good.
 */
const ends = {
  cancelCalls: (upload: FileUpload) => upload.cancelCalls(),
  dispose: (upload: FileUpload) => upload.dispose(),
  'its button': ({ elements }: FileUpload) =>
    elements.container.querySelector<HTMLElement>('.end-upload')?.click(),
};

test.each(['cancelCalls', 'dispose', 'its button'] as const)(
  '%s ends an upload without a word',
  async (end) => {
    // Holds the server's answer back until the upload has been ended.
    const late = new Deferred<{ body: unknown }>();
    fakeServer(() => late.then((answer) => answer));
    const onUploadDone = vi.fn();
    const upload = new FileUpload({ onUploadDone });
    const finished = upload.uploadFile(file(), 'click');
    ends[end](upload);
    // This settles while the answer is still held back, so the abort itself has to end the wait.
    await finished;
    // The answer now comes too late and must not reach `onUploadDone`; the count below would show
    // it.
    late.resolve({ body: image });
    expect(upload.elements.input.hasAttribute('disabled')).toBe(false);

    const server = fakeServer(() => ({ body: image }));
    await upload.uploadFile(file(), 'click');
    // Each upload gets a new controller, so an earlier abort does not stop the next one. A
    // disposed box returns from `uploadFile` at once, which leaves both counts at 0.
    const isUsable = end !== 'dispose';
    expect(onUploadDone).toHaveBeenCalledTimes(isUsable ? 1 : 0);
    expect(stores(server)).toHaveLength(isUsable ? 1 : 0);
    expect(toast).not.toHaveBeenCalled();
  },
);

test.each([{}, { useMediaAPI: true }])(
  'a file that is refused until its sender accepts new terms is stored then: %o',
  async (options) => {
    // Plays an error manager that gets the terms accepted and repeats the failed call with its own
    // parameters. The upload waits for the repeated call's result.
    const acceptTerms = (_: ApiError, { callParams, callOpts }: CallContext) =>
      call(callParams.apiMethodName, callOpts, callParams);
    zarn.setModule('corvane.errorMgr', { handleError: acceptTerms });
    let isRefused = true;
    const server = fakeServer(({ url }) => {
      // Tracking requests are answered without using up the one refusal, whichever request comes
      // first. The body has the fields of both stores, so one server serves both cases with the
      // same address.
      if (!isRefused || String(url).includes('track'))
        return { body: { ...image, resourceInfo: image.original } };
      isRefused = false;
      return { status: 403, body: { identifier: 40325 } };
    });
    const upload = new FileUpload(options);
    await upload.uploadFile(file(), 'click');
    expect(upload.getValue()).toBe('/media/hall.jpg');
    const [first, second] = server.requests.filter(({ path }) => !path.includes('track'));
    // The repeated request must equal the refused one, so nothing of the file or its parameters
    // may get lost on the way.
    expect(second).toEqual(first);
  },
);
