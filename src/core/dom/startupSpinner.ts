import { Spinner } from './Spinner';

/** Most starts show something sooner, and drawing a spinner would only hold them up. */
const DELAY_MS = 300;

let shown: HTMLElement | undefined;

/** Shows that the client starts, until the first page is there. */
export function showStartupSpinner(): void {
  if (shown) return;
  const { wrapper } = new Spinner({ parent: document.body, cssClass: 'alone' });
  wrapper.hidden = true;
  setTimeout(() => {
    wrapper.hidden = false;
  }, DELAY_MS);
  shown = wrapper;
}

/** Shows what is known of the first page in the spinner's place, if that still stands. */
export function replaceStartupSpinner(firstLook: HTMLElement): void {
  if (!shown) return;
  shown.replaceWith(firstLook);
  shown = firstLook;
}

export function hideStartupSpinner(): void {
  shown?.remove();
  shown = undefined;
}
