/*
 * Makes the bookmark switch for the header in two forms at once: a DOM button and, attached to it
 * as componentElement, a React button. Both show the same state and pass the pressed element to
 * onClick, so the caller can mark that very button as loading.
 */
import { element } from '../../../core/dom/element';
import { i18n } from '../../../core/texts/i18n';
import { Button } from '../../../toolkit/buttons/Button';
import type { HeaderButtonElement } from '../../../toolkit/header/HeaderOptions';
import { createIcon } from '../../../toolkit/icons/createIcon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';

/** The button in a phone's header that puts the post on the reader's list. */
export function createBookmarkLink(
  isBookmarked: boolean,
  isSecond: boolean,
  onClick: (button: HTMLElement) => void,
): HeaderButtonElement {
  const label = i18n.get('post.bookmark.action');
  const char = isBookmarked ? IconGlyph.starFilled : IconGlyph.star;
  const state = { role: 'switch', 'aria-checked': isBookmarked, 'aria-label': label };
  const classes = `action-bookmark icon-only no-styles right ${isSecond ? 'right-2' : ''}`.trim();
  // The DOM attribute needs the text true or false, so the boolean from state is replaced here,
  // while the React button takes it as it is.
  const button = element('button', classes, [createIcon(char)], {
    ...state,
    'aria-checked': String(isBookmarked),
    type: 'button',
  });
  button.addEventListener('click', () => onClick(button));
  return Object.assign(button, {
    position: 'right' as const,
    componentElement: (
      <Button
        key="bookmark"
        {...state}
        className="header-button action-bookmark"
        char={char}
        onClick={({ currentTarget }) => onClick(currentTarget as HTMLElement)}
      />
    ),
  });
}
