import { Spinner } from './Spinner';

let shown: HTMLElement | undefined;

/** Shows that the client starts, until the first page is there. */
export function showStartupSpinner(): void {
  shown ??= new Spinner({ parent: document.body, cssClass: 'alone' }).wrapper;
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
