/*
 * Renders a lazy part whose loader fails a set number of times, and checks that the text beside it
 * survives and the part arrives in the end. The second test also makes the client look outdated,
 * so that the retry loop passes through the renewal and its question.
 */
import { render, screen } from '@testing-library/react';
import { type ComponentType, Suspense } from 'react';
import { expect, test, vi } from 'vitest';
import { protectFiles } from '../../core/navigation/renewClient';
import { zarn } from '../../core/registry/zarn';
import { lazyPart } from './lazyPart';

/** Shows a text and a part that gets lost that many times before its code comes. */
function showPage(losses: number): void {
  vi.spyOn(console, 'error').mockReturnValue();
  const load = vi.fn<() => Promise<ComponentType>>().mockResolvedValue(() => 'Pictures');
  // Queued rejections are used up before the standing answer, so two losses mean that the third
  // call succeeds.
  for (let loss = 0; loss < losses; loss++) load.mockRejectedValueOnce(new Error('Lost'));
  const Gallery = lazyPart(load);
  render(
    <>
      <p>Text</p>
      <Suspense>
        <Gallery />
      </Suspense>
    </>,
  );
}

test('a page stays when the code of one of its parts gets lost, and the part comes later', async () => {
  showPage(1);
  await screen.findByText('Pictures');
  expect(screen.queryByText('Text')).not.toBeNull();
});

test('after a release, people with a chosen file are asked only once whether the client may start again', async () => {
  protectFiles(new Set(['photo.jpg']));
  // The client has come from a service worker, so it can be old.
  Object.assign(navigator, { serviceWorker: { controller: {} } });
  // Each call builds a new response, as a body can be read just once.
  vi.stubGlobal('fetch', async () => new Response("window.vel = { buildHash: 'next' }"));
  const ask = vi.fn((_options: object, _onDiscard: () => void, onKeep: () => void) => onKeep());
  zarn.setModule(
    'vel.ui.widget.Dialog',
    class {
      constructor(...question: Parameters<typeof ask>) {
        ask(...question);
      }
    } as never,
  );
  showPage(2);
  // Two losses cost pauses of 1000 + 2000 ms, more than the finder waits by default.
  await screen.findByText('Pictures', {}, { timeout: 10_000 });
  expect(ask).toHaveBeenCalledOnce();
});
