import type { CSSProperties, ReactNode, Ref } from 'react';

interface FeedListProps {
  ref?: Ref<HTMLDivElement>;
  style?: CSSProperties;
  children: ReactNode;
}

/** The element that holds the rows of a feed. */
export function FeedList({ ref, style, children }: FeedListProps) {
  return (
    <div ref={ref} className="news-feed-list" role="feed" style={style}>
      {children}
    </div>
  );
}
