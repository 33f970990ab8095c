import { a11yUtil } from '../../../core/a11y/a11yUtil';
import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

/** Leads with Tab from a selected widget or block through the buttons of its menu, and then out of the text. */
export const menuKeys: Plugin = ({ editor, text }) => {
  editor.on('keydown', (event) => {
    const target = event.target as HTMLElement;
    const piece = findPiece(target) ?? findPiece(editor.selection.getNode());
    const all = piece?.querySelectorAll<HTMLElement>('[data-operation-type]') ?? [];
    // Widgets inside have menus of their own.
    const buttons = [...all].filter((button) => findPiece(button) === piece);
    const index = buttons.indexOf(target);
    const next = buttons[index + (event.shiftKey ? -1 : 1)];
    const isOnButton = index >= 0;

    // A menu that doesn't show, for its piece isn't selected, takes no focus.
    const hasMoved = event.key === 'Tab' && a11yUtil.attemptFocus(next);
    if (!hasMoved && !isOnButton) return;
    if (!hasMoved && ['Tab', 'Escape'].includes(event.key)) text.focus(piece ?? undefined);
    else if (['Enter', ' '].includes(event.key)) buttons[index].click();
    // From the last button, the browser goes on behind the text.
    if (event.key === 'Tab' && !event.shiftKey && !hasMoved) return;
    // The engine would change the text.
    event.preventDefault();
    event.stopImmediatePropagation();
  });
};
