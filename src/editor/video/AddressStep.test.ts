/*
 * Types an address into a step that holds a stored video and checks whether the stored picture is
 * kept.
 */
import { fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';
import { domUtil } from '../../core/dom/domUtil';
import { AddressStep } from './AddressStep';

const stored = { url: 'https://films.example/tour', thumbnail: { url: 'https://films.example/tour.jpg' } };

test.each([
  ['with its picture', stored.url, stored],
  [
    'without the picture of the one that it replaces',
    'https://films.example/hall',
    { url: 'https://films.example/hall' },
  ],
])('a video comes %s', (_, address, expected) => {
  const container = domUtil.createEl('div');
  const step = new AddressStep(container, stored, { onChange() {}, onUpload() {}, onUploadEnd() {} });
  // The leading space must not make the stored address count as another one, or its picture would
  // be lost.
  fireEvent.input(container.querySelector('.url') as Element, { target: { value: ` ${address}` } });
  expect(step.getVideo()).toEqual(expected);
});
