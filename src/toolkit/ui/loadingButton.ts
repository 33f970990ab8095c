import { Spinner, type SpinnerDrawing } from '../../core/dom/Spinner';
import { debounce } from '../../core/util/common';

const spinners = new Map<string, Spinner>();
/** What buttons held before their text, as nodes: drawn parts stay alive, and listeners on them. */
const contents = new WeakMap<HTMLElement, ChildNode[]>();
/** Buttons that had the keyboard's focus, which a disabled one loses. */
const focused = new WeakSet<HTMLElement>();
let nextKey = 0;

/**
 * Disables a button while its request runs, or ends that; answers null for a button that is loading already. The text is
 * what the button says meanwhile; its own markup as the text leaves its content in place.
 */
export function setBtnLoading(
  button: HTMLElement | null | undefined,
  loading: unknown = true,
  text = '',
  spinner?: true | SpinnerDrawing | null,
): HTMLElement | null {
  if (!button) return null;
  if (loading === false) {
    endLoading(button);
    return button;
  }
  if (button.hasAttribute('disabled')) return null;
  // Read before the button changes its colour.
  const color = getComputedStyle(button).color;
  if (button === document.activeElement) focused.add(button);
  button.setAttribute('disabled', 'disabled');
  const markup = button.innerHTML;
  button.setAttribute('data-normal-text', markup);
  if (text !== markup) {
    contents.set(button, [...button.childNodes]);
    button.replaceChildren(text);
  }
  if (spinner) addSpinner(button, { color, ...(spinner === true ? {} : spinner) });
  return button;
}

function addSpinner(button: HTMLElement, drawing: SpinnerDrawing): void {
  const spinner = new Spinner({ parent: button, cssClass: button.textContent ? '' : 'alone' }, drawing);
  button.prepend(spinner.wrapper);
  const key = String(nextKey++);
  spinners.set(key, spinner);
  button.setAttribute('data-spinner-id', key);
}

function endLoading(button: HTMLElement): void {
  button.removeAttribute('disabled');
  const key = button.getAttribute('data-spinner-id') ?? '';
  spinners.get(key)?.wrapper.remove();
  spinners.delete(key);
  button.removeAttribute('data-spinner-id');
  const before = contents.get(button);
  if (before) button.replaceChildren(...before);
  contents.delete(button);
  button.removeAttribute('data-normal-text');
  if (focused.delete(button) && document.activeElement === document.body) button.focus();
}

/** Enables the button only while the check passes. */
export function checkBtnState(button: HTMLElement, check: () => unknown): void {
  button.toggleAttribute('disabled', !check());
}

/** Disables the button and checks it again whenever typing in the input pauses. */
export function checkBtnStateOnInput(
  input: HTMLElement | null | undefined,
  button: HTMLElement | null | undefined,
  check: (() => unknown) | null | undefined,
): void {
  if (!input || !button || typeof check !== 'function') return;
  button.setAttribute('disabled', 'disabled');
  const checkAgain = debounce(() => checkBtnState(button, check), 200);
  for (const type of ['input', 'keyup']) input.addEventListener(type, checkAgain);
}
