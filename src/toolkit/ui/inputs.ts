export { blur } from '../../core/dom/blur';

/** Fits a text area to its content; from the largest height on it scrolls. Without one, the event comes first. */
export function autogrowSimple(
  ...args: [event: Pick<Event, 'target'>] | [maxHeight: number, event: Pick<Event, 'target'>]
): void {
  const [maxHeight, event] = args.length === 2 ? args : [Number.POSITIVE_INFINITY, args[0]];
  grow(event.target as HTMLElement, maxHeight);
}

/** Keeps a text area as high as its content. */
export function autogrow(textArea: HTMLTextAreaElement): void {
  textArea.addEventListener('input', autogrowSimple);
  grow(textArea);
}

function grow(element: HTMLElement, maxHeight = Number.POSITIVE_INFINITY): void {
  // Without the reset it would never shrink again.
  element.style.height = '';
  const isTooHigh = element.scrollHeight > maxHeight;
  element.style.overflow = isTooHigh ? '' : 'hidden';
  element.style.height = `${isTooHigh ? maxHeight : element.scrollHeight}px`;
}

export function selectInput(input: HTMLInputElement | HTMLTextAreaElement): void {
  input.select();
}

/** Focuses the element after the time. */
export function delayedFocus(
  element: HTMLElement | null | (() => HTMLElement | null | undefined),
  milliseconds = 0,
): void {
  setTimeout(() => (typeof element === 'function' ? element() : element)?.focus(), milliseconds);
}

/** Flashes the background of a field, by default as a mistake. */
export function highlight(element: HTMLElement, type?: string): void {
  const { style } = element;
  style.backgroundColor = type === 'info' ? 'rgba(250, 255, 153, 0.95)' : 'rgba(255, 173, 152, 0.95)';
  setTimeout(() => {
    style.transition = 'background-color 800ms ease-in-out';
    style.backgroundColor = '';
    setTimeout(() => {
      style.transition = '';
    }, 1000);
  }, 10);
}
