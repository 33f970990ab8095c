/*
 * Swaps React's text nodes for foreign elements, as a translating browser does, and then lets
 * React update and remove that part of the page.
 */
import './outliveTranslators';
import { render } from '@testing-library/react';
import { expect, test } from 'vitest';

test('what a browser has translated can still change and go', () => {
  const draw = (isSending: boolean) => (
    <button type="button">
      {isSending && <i>…</i>}
      {'Send'}
      {!isSending && ' now'}
    </button>
  );
  const view = render(draw(false));
  const button = view.getByRole('button');
  // `childNodes` is live, so a copy is walked while its nodes are replaced.
  for (const text of [...button.childNodes]) {
    const translated = document.createElement('font');
    translated.textContent = `${text.textContent}`.toUpperCase();
    text.replaceWith(translated);
  }
  // React now puts the `i` before a text that has left the button and removes another such text.
  // Unpatched, both calls would throw.
  view.rerender(draw(true));
  expect(button.querySelector('i')).not.toBeNull();
  view.rerender(draw(false));
  expect(button.querySelector('i')).toBeNull();
  view.rerender(<p>Sent</p>);
  expect(view.container.textContent).toBe('Sent');
});
