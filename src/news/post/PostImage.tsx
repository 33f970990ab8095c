import type { PostImageStyling } from './PostImageStyling';
import type { PostModel } from './PostModel';

interface PostImageProps {
  post: PostModel;
  styling: PostImageStyling;
  /** The picture's box is always 16:9. */
  blurfill?: boolean;
  noCaption?: boolean;
}

/** The picture of a post. */
export function PostImage(_props: PostImageProps) {
  return null;
}
