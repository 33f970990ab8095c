import { addPanel, closeTopLayer, endsComposing, getTopDialog } from '../../../core/navigation/layers';
import { trapDialogFocus, untrapDialogFocus } from '../../../toolkit/dialog/openDialogs';
import type { Plugin } from './Plugin';

const menus = '.tox-menu, .tox-swatches-menu, .tox-dialog, .tox-pop';

/** Closes the engine's menu or window as its user does. */
function pressEscape(sink: Element): void {
  const target = sink.querySelector('[aria-selected="true"], :focus') ?? sink.querySelector(menus);
  const key = { key: 'Escape', keyCode: 27, which: 27, bubbles: true, cancelable: true };
  target?.dispatchEvent(new KeyboardEvent('keydown', key));
}

/** Lets Escape and the way back close the innermost of all that is open, be it the engine's or the client's. */
export const layers: Plugin = ({ editor }) => {
  let observers: MutationObserver[] = [];

  /** The engine puts what it opens into elements of their own. */
  const follow = (sink: Element) => {
    let removePanel: (() => void) | undefined;
    let isClosing = false;
    // The key goes on to the dialog around the text, which asks for the same.
    const close = () => {
      if (isClosing) return;
      isClosing = true;
      pressEscape(sink);
      isClosing = false;
    };
    const observer = new MutationObserver(() => {
      const isOpen = Boolean(sink.querySelector(menus));
      if (isOpen) removePanel ??= addPanel(close);
      else {
        removePanel?.();
        removePanel = undefined;
      }
    });
    observer.observe(sink, { childList: true, subtree: true });
    return observer;
  };

  editor.on('init', () => {
    observers = [...document.querySelectorAll('.tox-silver-sink')].map(follow);
  });
  // Windows hang on the body, from where the dialog around the text takes the focus back.
  editor.on('OpenWindow', () => {
    untrapDialogFocus(getTopDialog());
    const first = document.querySelector<HTMLElement>('.tox-dialog__body :is(input, textarea, button)');
    // Markup is read from its beginning.
    if (first instanceof HTMLTextAreaElement) first.setSelectionRange(0, 0);
    first?.focus();
  });
  editor.on('CloseWindow', () => trapDialogFocus(getTopDialog()));
  // Keys that are pressed in the text don't reach the page around its frame.
  editor.on('keydown', (event) => {
    if (event.key === 'Escape' && !event.isDefaultPrevented() && !endsComposing(event)) closeTopLayer();
  });
  editor.on('remove', () => {
    for (const observer of observers) observer.disconnect();
  });
};
