import { render, screen } from '@testing-library/react';
import { Suspense } from 'react';
import { expect, test, vi } from 'vitest';
import { lazyPart } from './lazyPart';

test('a page stays when the code of one of its parts gets lost, and the part comes later', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const load = vi
    .fn()
    .mockRejectedValueOnce(new Error('Lost'))
    .mockResolvedValue(() => 'Pictures');
  const Gallery = lazyPart(load);
  render(
    <>
      <p>Text</p>
      <Suspense>
        <Gallery />
      </Suspense>
    </>,
  );
  await screen.findByText('Pictures');
  expect(screen.queryByText('Text')).not.toBeNull();
});
