import type { ReactNode } from 'react';
import './feedSpacer.css';

/** The space around a card or a channel in a feed. */
export function FeedSpacer({ children }: { children: ReactNode }) {
  return <div className="feed-spacer">{children}</div>;
}
