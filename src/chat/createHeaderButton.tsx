import type { HeaderButton } from '../toolkit/header/HeaderOptions';
import { IconButton } from '../toolkit/icons/IconButton';

interface IconHeaderButton extends Pick<HeaderButton, 'position' | 'disabled'> {
  /** Classes of the button in a header of plain elements, and of the one in the newer header. */
  type: string;
  className: string;
  /** A character of the icon font. */
  glyph: string;
  label: string;
  action: () => void;
}

/** A button with an icon for the page headers of phones. */
export function createHeaderButton({ className, glyph, ...button }: IconHeaderButton): HeaderButton {
  const { label, action, disabled } = button;
  return {
    position: 'right',
    ...button,
    text: glyph,
    componentElement: (
      <IconButton
        className={className}
        tabIndex={0}
        char={glyph}
        label={label}
        disabled={Boolean(disabled)}
        onClick={action}
      />
    ),
  };
}
