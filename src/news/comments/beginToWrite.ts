import { flushSync } from 'react-dom';

/** Gives the cursor to the field for a comment, at once: phones open their keyboard only for a focus that comes with the touch. */
export function beginToWrite(field?: HTMLTextAreaElement | null): void {
  // The form grows with the focus.
  flushSync(() => field?.focus());
  field?.form?.scrollIntoView({ block: 'nearest' });
}
