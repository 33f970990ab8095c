/*
 * Many people double-click everything. When the first click changes the screen, the second one would hit what has come
 * under the pointer meanwhile: close the dialog that has just opened, or open the post below the one that has closed.
 */

/** For fingers: the longest time between two taps that belong together, and how many pixels apart they can be. */
const PAUSE_MS = 350;
const REACH = 30;

let last = { timeStamp: 0, clientX: 0, clientY: 0 };
let changedAt = -1;

/** Call it when something opens or closes under the pointer: the second half of a double click does nothing there. */
export function guardNewScreen(): void {
  changedAt = performance.now();
}

/** What some browsers say of the device behind an event. */
interface FromDevice {
  sourceCapabilities?: { firesTouchEvents: boolean } | null;
}

/** Whether the event belongs to a double click; for a mouse the browser counts. */
function isRepeated(event: MouseEvent & FromDevice): boolean {
  if (event.sourceCapabilities?.firesTouchEvents === false) return event.detail > 1;
  const distance = Math.hypot(event.clientX - last.clientX, event.clientY - last.clientY);
  return distance < REACH && event.timeStamp - last.timeStamp < PAUSE_MS;
}

function dropSecondHalf(event: MouseEvent): void {
  // Clicks by keyboard have no count and are never half of a double click.
  if (!event.detail) return;
  const isClick = event.type === 'click';
  if (changedAt >= last.timeStamp && isRepeated(event)) {
    event.preventDefault();
    event.stopImmediatePropagation();
    // A third click may follow.
    if (isClick) guardNewScreen();
  }
  const { timeStamp, clientX, clientY } = event;
  if (isClick) last = { timeStamp, clientX, clientY };
}

// Presses, too: they would take the focus from what has opened.
for (const type of ['mousedown', 'click'] as const) window.addEventListener(type, dropSecondHalf, true);
