/** Takes the focus from the active element, which closes the soft keyboard. */
export function blur(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}
