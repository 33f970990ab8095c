import type { ComponentProps, MouseEvent } from 'react';
import { sanitizeURL } from '../core/dom/sanitize';
import { vel } from '../core/root/vel';
import { openOverPage } from '../toolkit/links/openOverPage';

interface EntryProps extends ComponentProps<'a'> {
  /** Draws attention to the entry. */
  isMarked?: boolean;
}

/** The phone app shows other sites over the page. Everything else is opened by the page's frame. */
function openSite(event: MouseEvent<HTMLAnchorElement>): void {
  const isPage = event.currentTarget.getAttribute('href')?.startsWith('/');
  if (vel.native && !isPage) openOverPage(event);
}

/** An entry that leads on, within the app or outside. */
export function Entry({ href, className = '', isMarked, children, ...attributes }: EntryProps) {
  const classes = `item with-arrow clickable ${className} ${isMarked ? 'with-marker' : ''}`;
  return (
    <a className={classes.trim()} href={sanitizeURL(href)} onClick={openSite} {...attributes}>
      {children}
      {isMarked && <span className="marker" />}
    </a>
  );
}
