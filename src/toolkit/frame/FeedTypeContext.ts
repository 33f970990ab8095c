import { createContext } from 'react';
import type { FeedType } from '../../core/records/menu';

interface FeedTypeChoice {
  /** Absent where the page has only one type. */
  feedType?: FeedType;
  setFeedType: (type: FeedType) => void;
}

/** In which form a feed shows its posts; a feed page provides it. */
export const FeedTypeContext = createContext<FeedTypeChoice>({ setFeedType: () => {} });
