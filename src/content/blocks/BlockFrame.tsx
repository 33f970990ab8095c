/*
 * Draws an optional title above the box that holds a block's content; without a title there is
 * neither heading nor link.
 */
import type { ReactNode } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import '../widgets/widgets.css';

interface BlockFrameProps {
  title: string;
  titleLink: string;
  isOnCard: boolean;
  children: ReactNode;
}

/** A block with its title, on a card if it wants one. */
export function BlockFrame({ title, titleLink, isOnCard, children }: BlockFrameProps) {
  // An empty result leaves the title as plain text, so a refused address makes no dead link.
  const address = sanitizeURL(titleLink);
  const link = (
    <a href={address} target="_blank" rel="noreferrer noopener">
      {title}
    </a>
  );
  return (
    <>
      {title && <h2 className="content-widget-title">{address ? link : title}</h2>}
      <div className={isOnCard ? 'widget-card on-card' : 'widget-card'}>{children}</div>
    </>
  );
}
