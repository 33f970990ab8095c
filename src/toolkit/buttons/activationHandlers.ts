import type { KeyboardEvent } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';

/** Properties that make an element react to a click, and to Enter and Space. */
export function activationHandlers(onActivate: () => void) {
  return {
    onClick: onActivate,
    onKeyDown: (event: KeyboardEvent) => {
      if (!a11yUtil.isTriggerEvent(event)) return;
      // A button would click as well, and the space bar would scroll the page.
      event.preventDefault();
      onActivate();
    },
  };
}
