import { createFocusTrap, type FocusTrap } from 'focus-trap';
import type { CompleteDialogOptions } from './DialogOptions';

const fields = '.dialog-content :is(input:not([type="hidden"], [type="file"]), textarea, select):enabled';

/** Where the keyboard starts: in a form at its first field, before something destructive at the way out. */
function findFirstFocus(widget: HTMLElement, okButtonClass = ''): HTMLElement {
  const button = okButtonClass.includes('negative') ? '.cancel-button' : '.ok-button';
  return widget.querySelector<HTMLElement>(fields) ?? widget.querySelector<HTMLElement>(button) ?? widget;
}

/** Takes the focus into the dialog and keeps it there. */
export function createDialogTrap(
  widget: HTMLElement,
  { preventFocus, comesUncalled, okButtonClass }: CompleteDialogOptions,
): FocusTrap {
  // The trap takes the focus a moment later, or the key that opened the dialog would press its button. Until then, the
  // dialog itself has the focus.
  if (!preventFocus) widget.focus({ preventScroll: true });
  // After a question above this dialog, people go on where they were.
  const isInside = () => document.activeElement !== widget && widget.contains(document.activeElement);
  // The trap leads from the last element to the first without scrolling there. Texts in frames scroll by themselves.
  widget.addEventListener('focusin', ({ target }) => {
    const element = target as Element;
    const comesByKeyboard = !document.body.classList.contains('using-mouse');
    if (comesByKeyboard && element !== widget && !element.matches('iframe'))
      element.scrollIntoView?.({ block: 'nearest' });
  });
  const findStart = () => (comesUncalled ? widget : findFirstFocus(widget, okButtonClass));
  return createFocusTrap(widget, {
    initialFocus: () => (preventFocus || isInside() ? false : findStart()),
    fallbackFocus: widget,
    allowOutsideClick: true,
    escapeDeactivates: false,
    preventScroll: true,
  }).activate();
}
