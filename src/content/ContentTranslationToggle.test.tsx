/*
 * Renders the toggle against a fake server and watches what it shows, what it reports through
 * `onRefresh` and what it requests. The first test goes through a failure, a translation and the
 * way back with one button. The second holds the answer back until the component is gone.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Deferred } from '../core/deferred/Deferred';
import type { Post } from '../core/records/post';
import { fakeServer } from '../core/requests/fakeServer';
import { setGrowlAdapter } from '../core/slots/growlSlot';
import { ContentTranslationToggle } from './ContentTranslationToggle';

test('a text is translated and given back, and a failure leaves it as it was', async () => {
  const toast = vi.fn();
  setGrowlAdapter({ show: toast });
  const link = (action: string) => ({ href: `https://kesmo.example/api/posts/p1/${action}`, method: 'POST' });
  const written: Post = {
    id: 'p1',
    contents: { de_DE: { title: 'Guten Morgen' } },
    links: { translate: link('translate') },
  };
  // Offers just the way back, so a `translate` link in the refreshed record must have been carried
  // over from the one before.
  const translated = (): Post => ({
    ...written,
    contents: { ...written.contents, en_US: { title: 'Good morning' } },
    links: { original: link('original') },
  });
  // Each click uses up one answer, in this order.
  const answers = [{ status: 500 }, { body: translated() }, { body: written }];
  const server = fakeServer(() => answers.shift() ?? {});
  const onRefresh = vi.fn();
  render(<ContentTranslationToggle data={written} onRefresh={onRefresh} />);

  const button = screen.getByRole('button');
  fireEvent.click(button);
  await waitFor(() => expect(toast).toHaveBeenCalledOnce());
  expect([button.textContent, onRefresh.mock.calls]).toEqual([expect.stringContaining('translate'), []]);

  // The button is merely marked as disabled while it loads, so the next click waits for the mark
  // to go.
  await waitFor(() => expect(button.getAttribute('aria-disabled')).toBe('false'));
  fireEvent.click(button);
  // `data` is still the untranslated record here; the label follows the answer that the component
  // keeps in its state.
  await waitFor(() => expect(button.textContent).toContain('show-original'));
  // The server sent no `translated` mark. English gets it because the record lacked that language
  // before; German was there and stays unmarked.
  expect(onRefresh.mock.lastCall?.[0].contents).toEqual({
    de_DE: { title: 'Guten Morgen' },
    en_US: { title: 'Good morning', translated: true },
  });
  // Whoever leaves the post drops the translation without asking the server, and may want it again later.
  expect(onRefresh.mock.lastCall?.[0].links).toEqual({
    translate: link('translate'),
    original: link('original'),
  });

  fireEvent.click(button);
  await waitFor(() => expect(onRefresh).toHaveBeenLastCalledWith(written));
  expect(server.requests.map(({ path }) => path.split('/').at(-1))).toEqual([
    'translate',
    'translate',
    'original',
  ]);
});

test('a translation that comes after its reader has left changes nothing', async () => {
  // Stays open until the test resolves it, so that leaving surely comes between request and
  // answer.
  const answer = new Deferred<{ body: Post }>();
  const server = fakeServer(() => answer.then());
  const href = 'https://kesmo.example/api/posts/p1/translate';
  const written: Post = { id: 'p1', links: { translate: { href, method: 'POST' } } };
  const onRefresh = vi.fn();
  const { unmount } = render(<ContentTranslationToggle data={written} onRefresh={onRefresh} />);
  fireEvent.click(screen.getByRole('button'));
  await waitFor(() => expect(server.requests).toHaveLength(1));
  unmount();
  answer.resolve({ body: written });
  // There is no event to wait for when nothing should happen, so a late call gets 50 ms to show
  // itself.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(onRefresh).not.toHaveBeenCalled();
});
