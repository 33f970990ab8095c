import type { ReactNode } from 'react';
import './socialFooter.css';

/** The foot of a post: how many like and comment it, and the row of actions. */
export function SocialInteractionWrapperStyled({ children }: { children: ReactNode }) {
  return <div className="news-feed-post-social-footer">{children}</div>;
}
