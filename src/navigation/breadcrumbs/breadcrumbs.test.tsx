/*
 * Renders a trail of three crumbs and checks which links come out, what they say and what a click
 * on one does. The crumbs cover markup in a title, an empty title and a script address.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { Breadcrumbs } from './Breadcrumbs';

test('crumbs are plain texts that do what their owner wants, and those without a title are left out', () => {
  const open = vi.fn();
  const crumbs = [
    { title: '<b>Sites</b> &amp; halls', link: '/content/menu/1' },
    { title: '', link: '/content/menu/2' },
    { title: 'Kassel', link: 'javascript:alert(1)' },
  ];
  render(
    <Breadcrumbs
      breadcrumbs={crumbs}
      clickHandler={({ link }) =>
        () =>
          open(link)
        }
    />,
  );
  // An anchor without an address has no link role, so the third crumb is not expected here
  // although it has a title.
  expect(screen.getAllByRole('link').map((link) => [link.textContent, link.getAttribute('href')])).toEqual([
    ['Sites & halls', '/content/menu/1'],
  ]);
  // `fireEvent` returns false when a handler prevented the default, so the browser would not
  // follow the link itself.
  expect(fireEvent.click(screen.getByText('Sites & halls'))).toBe(false);
  expect(open).toHaveBeenCalledExactlyOnceWith('/content/menu/1');
});
