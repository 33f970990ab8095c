import type { KeyboardEvent, MouseEvent } from 'react';
import { vel } from '../../core/root/vel';
import { ButtonStyledLink } from '../buttons/ButtonStyledLink';
import { Icon } from '../icons/Icon';

interface HeaderLinkProps {
  /** What the link does, as its class says: "admin-link". */
  kind: string;
  /** Where it does that, as a second class says: "create-post-channel". */
  variant?: string;
  href?: string;
  text: string;
  /** A character of the icon font. */
  glyph?: string;
  onClick: (event: MouseEvent) => void;
}

/** The space bar works as on every button; a link doesn't know it. */
function onKeyDown(event: KeyboardEvent<HTMLElement>): void {
  if (event.key !== ' ') return;
  event.preventDefault();
  event.currentTarget.click();
}

/** A link in a page header: an icon on mobile, with its text on desktop. */
export function HeaderLink({ kind, variant, href, text, glyph, onClick }: HeaderLinkProps) {
  const names = [kind, variant].filter(Boolean).map((name) => `header-button-${name}`);
  return (
    <ButtonStyledLink
      as={href ? 'a' : 'button'}
      role="button"
      tabIndex={0}
      className={['header-button', ...names].join(' ')}
      data-testid={names.at(-1)}
      flavor="default"
      href={href}
      onClick={onClick}
      onKeyDown={onKeyDown}
    >
      {glyph && <Icon char={glyph} label={vel.mobile ? text : undefined} />}
      {(!vel.mobile || !glyph) && text}
    </ButtonStyledLink>
  );
}
