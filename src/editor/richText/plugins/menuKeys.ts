import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

/** Leads with Tab from a selected widget or block through the buttons of its menu, and on in the text. */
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

    if (event.key === 'Tab' && next) next.focus();
    else if (isOnButton && ['Tab', 'Escape'].includes(event.key)) text.focus(piece ?? undefined);
    else if (isOnButton && ['Enter', ' '].includes(event.key)) buttons[index].click();
    else if (!isOnButton) return;
    // The engine would change the text.
    event.preventDefault();
    event.stopImmediatePropagation();
  });
};
