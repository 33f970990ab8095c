/*
 * Drives the DOM helpers against a two-row list that is rebuilt before each test, so the rows and
 * the listeners on the list start afresh. Events are dispatched by hand at inner elements, and
 * what the listener receives or what the markup becomes is compared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { domUtil } from './domUtil';

beforeEach(() => {
  document.body.innerHTML = '<ul id="list"><li class="row"><b>One</b></li><li>Two</li></ul>';
});

const list = () => document.getElementById('list') as HTMLElement;

test('delegates events to the matching descendant until they are removed', () => {
  const listener = vi.fn();
  domUtil.on(list(), 'click keydown', '.row', listener);
  // The click starts at the `b`, and `closest` climbs to the `li` with class `row`, which is
  // handed to the listener. The second `li` has no such ancestor, so its click is ignored.
  document.querySelector('b')?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  document.querySelector('li:last-child')?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  expect(listener.mock.calls.map(([event, element]) => [event.type, element.className])).toEqual([
    ['click', 'row'],
  ]);
  domUtil.off(list(), listener);
  // `off` removes every type registered with that listener, so the keydown stays unheard too.
  document.querySelector('b')?.dispatchEvent(new KeyboardEvent('keydown', { bubbles: true }));
  expect(listener).toHaveBeenCalledTimes(1);
});

test('hears a focus that does not bubble, and events of the element itself without a selector', () => {
  const onFocus = vi.fn();
  const onClick = vi.fn();
  domUtil.on(list(), 'focus', 'b', onFocus);
  domUtil.on(document, 'click', null, onClick);
  // Without `bubbles` this event passes the list only on its way down, so it is heard because `on`
  // captures focus when there is a selector.
  document.querySelector('b')?.dispatchEvent(new FocusEvent('focus'));
  document.body.click();
  expect(onFocus).toHaveBeenCalledTimes(1);
  expect(onClick).toHaveBeenCalledTimes(1);
});

test('puts an element back in its own place', () => {
  // `children` is live, so both elements are taken out of it before anything moves.
  const [first, second] = list().children;
  domUtil.replaceEl(first, first);
  expect([...list().children]).toEqual([first, second]);
  // The second row leaves its old position as it takes the first one's, so one row remains.
  domUtil.replaceEl(first, second);
  expect([...list().children]).toEqual([second]);
});

test('keeps markup apart from text', () => {
  const entry = domUtil.createEl(
    'a',
    'entry wide',
    '<i>★</i>',
    { href: '/x', title: null, 'data-id': 5 },
    list(),
  );
  domUtil.text('R&D <1>', entry);
  expect(entry.outerHTML).toBe('<a class="entry wide" href="/x" data-id="5"><i>★</i>R&amp;D &lt;1&gt;</a>');
  expect(entry.parentNode).toBe(list());
});

// Both sides are parsed first: quotes, attribute order and the slash in `<br/>` disappear, while a
// trailing space in a text still counts.
test.each([
  ['<p class="a" id="b">x</p>', '<p id=b class=a>x</p>', true],
  ['<br>&amp;', '<br/>&', true],
  ['<p>x</p>', '<p>x </p>', false],
])('compares %s with %s', (a, b, isEqual) => {
  expect(domUtil.isHTMLEqual(a, b)).toBe(isEqual);
});
