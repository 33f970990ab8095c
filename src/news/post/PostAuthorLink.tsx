/*
 * Wraps its children in a link to the author or, without a usable address, in a span with the same
 * title and base class.
 */
import type { ReactNode } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import { parseInternalLink } from '../../toolkit/links/internalLinks';

interface PostAuthorLinkProps {
  post: { authorLink?: string };
  classes?: string;
  title?: string;
  children?: ReactNode;
}

/** Leads from a post to its author, if there is somewhere to go. */
export function PostAuthorLink({ post, classes, title, children }: PostAuthorLinkProps) {
  const address = sanitizeURL(post.authorLink);
  // Rests on the sanitised address, not the raw one. An empty address makes kind falsy, and
  // filter(Boolean) then keeps the span from being marked clickable.
  const kind = address && `clickable ${parseInternalLink(null, address) ? 'internal-link' : 'external-link'}`;
  const className = ['news-feed-post-author-link', kind, classes].filter(Boolean).join(' ');
  return address ? (
    <a className={className} href={address} title={title}>
      {children}
    </a>
  ) : (
    <span className={className} title={title}>
      {children}
    </span>
  );
}
