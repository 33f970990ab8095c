/*
 * Strings become text nodes, so " <br>" shows as written, while empty, false and null parts and
 * undefined attributes leave nothing behind.
 */
import { expect, test } from 'vitest';
import { element } from './element';

test('shows texts as they are written, and nothing for what is missing', () => {
  const name = element('b', '', ['R&D <1>']);
  const link = element('a', 'entry wide', [name, ' <br>', '', false, null], { href: '/x', title: undefined });
  expect(link.outerHTML).toBe('<a class="entry wide" href="/x"><b>R&amp;D &lt;1&gt;</b> &lt;br&gt;</a>');
});
