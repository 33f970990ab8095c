import { useEffect, useState } from 'react';
import { PerformanceTracker } from '../../core/tracking/PerformanceTracker';
import type { PostCardProps } from './PostCardProps';

/** Reports how long the card took to appear. */
export function usePaintTracking({ post, idx, useBigMedia }: PostCardProps): void {
  const [mark] = useState(() => PerformanceTracker.start('render_post'));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first appearance counts.
  useEffect(() => {
    PerformanceTracker.finishPaint(mark, {
      index: idx,
      contentType: post.contentType,
      hasImage: Boolean(post.image),
      hasVideo: Boolean(post.video),
      bigMedia: useBigMedia,
    });
  }, [mark]);
}
