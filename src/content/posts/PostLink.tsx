import type { KeyboardEvent, MouseEvent, ReactNode } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { sanitizeURL } from '../../core/dom/sanitize';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';

interface PostLinkProps {
  post: { link: string };
  /** What follows the post's address: a query, or the part of the post to open. */
  queryString?: string;
  classes?: string;
  title?: string;
  /** What screen readers say where neither title nor content tells where the link leads. */
  label?: string;
  /** Replaces opening the post. */
  onAction?: (event: MouseEvent | KeyboardEvent) => void;
  children?: ReactNode;
}

/** A link that opens a post. */
export function PostLink({
  post,
  queryString = '',
  classes,
  title,
  label = title,
  onAction,
  children,
}: PostLinkProps) {
  const address = post.link + queryString;
  const act = (event: MouseEvent | KeyboardEvent) => {
    if (a11yUtil.cancelEventIfPrevented(event)) return;
    if (onAction) return onAction(event);
    if (!a11yUtil.isTriggerEvent(event) || opensElsewhere(event)) return;
    event.preventDefault();
    event.stopPropagation();
    postReferrerStore.derivePostReferrerFromEvent(event.nativeEvent);
    navigationMgr.goTo(address);
  };
  return (
    <a
      className={['internal-link news-feed-post-link clickable', classes].filter(Boolean).join(' ')}
      href={sanitizeURL(address)}
      title={title}
      aria-label={label}
      onClick={act}
      onKeyDown={act}
    >
      {children}
    </a>
  );
}
