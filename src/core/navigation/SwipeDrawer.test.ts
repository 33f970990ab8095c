import { beforeEach, expect, test } from 'vitest';
import { SwipeDrawer } from './SwipeDrawer';

const content = document.createElement('div');
content.innerHTML = '<p>Text</p><table data-snap-ignore="true"><tbody></tbody></table>';
let drawer: SwipeDrawer;

/** Drags a finger from 0 in two moves and lifts it at the given time. */
function drag(target: Element, x: number, y: number, time: number, end = 'pointerup') {
  const send = (type: string, part: number) => {
    // The test's browser knows no pointer events.
    const event = new MouseEvent(type, { clientX: x * part, clientY: y * part, bubbles: true });
    const pointer = { pointerId: 1, pointerType: 'touch', isPrimary: true, timeStamp: time * part };
    for (const [name, value] of Object.entries(pointer)) Object.defineProperty(event, name, { value });
    target.dispatchEvent(event);
  };
  send('pointerdown', 0);
  send('pointermove', 0.5);
  send('pointermove', 1);
  send(end, 1);
}

beforeEach(async () => {
  document.body.replaceChildren(content);
  drawer = new SwipeDrawer({ element: content, dragElement: content, closedAt: () => 300, openAt: () => 0 });
  await drawer.open();
  drawer.enable();
});

test.each([
  ['a slow drag over less than half', 140, 0, 1000, 'open'],
  ['a slow drag over more than half', 160, 0, 1000, 'closed'],
  ['a short flick outwards', 60, 0, 50, 'closed'],
  ['a flick the other way', -60, 0, 50, 'open'],
  ['a gesture that scrolls', 100, 200, 50, 'open'],
])('after %s', (_name, x, y, time, state) => {
  drag(content.firstElementChild as Element, x, y, time);
  expect(drawer.state).toBe(state);
});

test('what scrolls sideways itself does not move the drawer, nor does a gesture that the browser takes over', () => {
  drag(content.querySelector('tbody') as Element, 250, 0, 50);
  drag(content, 250, 0, 50, 'pointercancel');
  drawer.disable();
  drag(content, 250, 0, 50);
  expect(drawer.state).toBe('open');
});
