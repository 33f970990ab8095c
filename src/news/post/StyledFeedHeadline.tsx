import type { ReactNode } from 'react';
import './postTexts.css';

/** The headline of a post. */
export function StyledFeedHeadline({ children }: { children: ReactNode }) {
  return <h2 className="news-feed-post-headline">{children}</h2>;
}
