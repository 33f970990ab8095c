import type { ComponentProps } from 'react';
import './feedCard.css';

/** The card that a post of a feed lies on. */
export function FeedCardFrame({ className = '', ...props }: ComponentProps<'article'>) {
  return <article className={`feed-card ${className}`.trim()} {...props} />;
}
