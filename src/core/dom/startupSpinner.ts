import { Spinner } from './Spinner';

let spinner: Spinner | undefined;

/** Shows that the client starts, until the first page is there. */
export function showStartupSpinner(): void {
  spinner ??= new Spinner({ parent: document.body, cssClass: 'alone' });
}

export function hideStartupSpinner(): void {
  spinner?.wrapper.remove();
  spinner = undefined;
}
