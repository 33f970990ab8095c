/*
 * Renders one free picture and two enclosed ones, then reads which of them were given the role of
 * a button.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { FullscreenPreviewWrapper } from './FullscreenPreviewWrapper';

test('pictures open in the viewer, unless they are part of a link or button', () => {
  // The spans put a level between picture and link or button, so checking the direct parent alone
  // would not pass.
  render(
    <FullscreenPreviewWrapper>
      <img src="/hall.jpg" alt="Hall" />
      <a href="/sites">
        <span>
          <img src="/site.jpg" alt="Site" />
        </span>
      </a>
      <button type="button">
        <span>
          <img src="/icon.jpg" alt="Icon" />
        </span>
      </button>
    </FullscreenPreviewWrapper>,
  );
  const opens = (name: string) => screen.getByAltText(name).getAttribute('role') === 'button';
  expect(['Hall', 'Site', 'Icon'].map(opens)).toEqual([true, false, false]);
});
