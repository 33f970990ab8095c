import type { PostModel } from '../post/PostModel';

/** What the cards of all kinds of posts get. */
export interface PostCardProps {
  post: PostModel;
  /** The card's place in its list. */
  idx: number;
  isFirst?: boolean;
  isLast?: boolean;
  useBigMedia?: boolean;
  onPlayVideo?: () => void;
}
