/*
 * Drops a picture onto a step, holds back the server's answer, changes the video meanwhile and
 * checks which picture the step ends up with. Both steps run through the same sequence, and the
 * table supplies the change and the name expected in the final address.
 */
import { fireEvent } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { domUtil } from '../../core/dom/domUtil';
import type { VideoRecord } from '../../core/records/post';
import { fakeServer } from '../../core/requests/fakeServer';
import { AddressStep } from './AddressStep';
import { UploadStep } from './UploadStep';
import type { VideoStep, VideoStepOwner } from './VideoStep';

const choose25 = (container: Element) =>
  fireEvent.click(container.querySelector('.image-container') as Element);
const changeAddress = (container: Element) =>
  fireEvent.input(container.querySelector('.url') as Element, {
    target: { value: 'https://films.example/b' },
  });

type StepClass = new (container: HTMLElement, data: VideoRecord | null, owner: VideoStepOwner) => VideoStep;
test.each<[string, StepClass, VideoRecord | null, (container: Element) => void, string]>([
  ['gives way to a frame that is chosen', UploadStep, { url: '/video/upload/tour.mp4' }, choose25, 'tour'],
  ['stays while the address is corrected', AddressStep, null, changeAddress, 'hall'],
])('a picture on its way to its video %s', async (_, Step, data, change, expected) => {
  // Replaced once the server gets the request. If the upload hadn't asked by the time this is
  // called, the empty function would run and the wait below would time out.
  let answer = () => {};
  const stored = { resourceInfo: { url: '/media/image/upload/hall.png', type: 'image' } };
  fakeServer(
    () =>
      new Promise((resolve) => {
        answer = () => resolve({ body: stored });
      }),
  );
  const container = domUtil.createEl('div');
  const onUploadEnd = vi.fn();
  const step = new Step(container, data, { onChange() {}, onUpload() {}, onUploadEnd });
  const files = [new File(['x'], 'hall.png', { type: 'image/png' })];
  const dataTransfer = { types: ['Files'], files };
  fireEvent.drop(container.querySelector('.preview-upload') as Element, { dataTransfer });
  change(container);
  answer();
  // The answer is handled asynchronously, so the picture is read after the step has reported the
  // end of its upload.
  await vi.waitFor(() => expect(onUploadEnd).toHaveBeenCalled());
  // Part of a name is enough here, as resizing rewrites the address: "tour" comes from the video
  // itself, "hall" from the dropped picture.
  expect(step.getVideo().thumbnail?.url).toContain(expected);
});
