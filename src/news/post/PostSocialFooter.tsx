import type { PostModel } from './PostModel';

export interface PostSocialFooterProps {
  post: PostModel;
  /** The post is shown in full. */
  isDetail?: boolean;
  /** False shows the actions by their icons alone. */
  showLabel?: boolean;
}

/** The foot of a post: how many like and comment it, and what the reader can do. */
export function PostSocialFooter(_props: PostSocialFooterProps) {
  return null;
}
