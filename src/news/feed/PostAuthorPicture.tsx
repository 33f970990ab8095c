import type { PostModel } from '../post/PostModel';

interface PostAuthorPictureProps {
  post: PostModel;
}

/** The picture of a post's author, beside the text. */
export function PostAuthorPicture(_props: PostAuthorPictureProps) {
  throw new Error('not yet');
}
