/*
 * Plays two clicks around a change of screen and checks whether the second still reaches a
 * listener on the body. The guard listens on the window in the capture phase, so a click that it
 * stops never gets that far. Time, distance and device are set per case, without real waiting.
 */
import { expect, test } from 'vitest';
import { guardNewScreen } from './doubleClicks';

interface Click {
  /** Milliseconds after the first click. */
  after: number;
  x?: number;
  detail?: number;
  isMouse?: boolean;
}

/** Clicks after a first click that has changed the screen; tells whether anybody heard of it. */
function clickAgain({ after, x = 0, detail = 1, isMouse = false }: Click): boolean {
  const start = performance.now();
  let heard = 0;
  const click = (timeStamp: number, init: MouseEventInit) => {
    const event = new MouseEvent('click', { bubbles: true, ...init });
    // Both values are defined on the event itself, for the constructor's init takes neither.
    Object.defineProperties(event, {
      timeStamp: { value: timeStamp },
      sourceCapabilities: { value: { firesTouchEvents: !isMouse } },
    });
    document.body.dispatchEvent(event);
  };
  const listener = () => void heard++;
  document.body.addEventListener('click', listener);
  // This click must come before `guardNewScreen`: the guard acts only if the change is no older
  // than the last click.
  click(start, { detail: 1, clientX: 500 });
  guardNewScreen();
  click(start + after, { detail, clientX: 500 + x });
  document.body.removeEventListener('click', listener);
  return heard === 2;
}

// Taps are dropped within 350 ms and 30 pixels, so 200 ms drops one, while 600 ms or 80 pixels let
// it through. For a mouse only `detail` decides: 2 is dropped even after 450 ms. The keyboard's 0
// always passes.
test.each<[string, Click, boolean]>([
  ['a second tap', { after: 200 }, false],
  ['a later tap', { after: 600 }, true],
  ['a tap elsewhere', { after: 200, x: 80 }, true],
  ['the second half of a double click', { after: 450, detail: 2, isMouse: true }, false],
  ['a click of its own', { after: 200, isMouse: true }, true],
  ['the Enter key', { after: 200, detail: 0 }, true],
])('after the screen has changed, %s %j counts: %s', (_, click, counts) => {
  expect(clickAgain(click)).toBe(counts);
});
