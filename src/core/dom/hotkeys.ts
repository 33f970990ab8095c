/** A shortcut while it is active. */
export interface HotkeyBinding {
  element: EventTarget;
  listener: (event: Event) => void;
}

const names: Record<string, string> = { esc: 'escape', space: ' ' };
const modifiers = ['ctrl', 'meta', 'alt', 'shift'] as const;

/** Keyboard shortcuts such as "esc" or "ctrl+enter". */
export const hotkeys = {
  /** Runs the handler for the keys while the focus is inside the element, text fields included. */
  add(
    keys: string,
    handler: (event: KeyboardEvent) => void,
    { element = document }: { element?: EventTarget } = {},
  ): HotkeyBinding {
    const parts = keys.toLowerCase().split('+');
    const key = parts.at(-1) ?? '';
    const listener = (event: Event) => {
      const pressed = event as KeyboardEvent;
      const hasModifiers = modifiers.every((name) => pressed[`${name}Key`] === parts.includes(name));
      // While a word is being composed, Enter and Escape belong to the input method.
      if (hasModifiers && !pressed.isComposing && pressed.key.toLowerCase() === (names[key] ?? key))
        handler(pressed);
    };
    element.addEventListener('keydown', listener);
    return { element, listener };
  },

  remove({ element, listener }: HotkeyBinding): void {
    element.removeEventListener('keydown', listener);
  },
};
