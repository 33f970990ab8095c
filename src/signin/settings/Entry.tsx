import type { ComponentProps } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';

interface EntryProps extends ComponentProps<'a'> {
  /** Draws attention to the entry. */
  isMarked?: boolean;
}

/** An entry that leads on. The frame of the page opens the link, within the app or outside. */
export function Entry({ href, className = '', isMarked, children, ...attributes }: EntryProps) {
  const classes = `item with-arrow clickable ${className} ${isMarked ? 'with-marker' : ''}`;
  return (
    <a className={classes.trim()} href={sanitizeURL(href)} {...attributes}>
      {children}
      {isMarked && <span className="marker" />}
    </a>
  );
}
