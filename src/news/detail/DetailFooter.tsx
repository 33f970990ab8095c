import { ContentTranslationToggle } from '../../content/ContentTranslationToggle';
import type { Post } from '../../core/records/post';
import { AppStore } from '../../core/store/AppStore';
import { postUpdate } from '../../core/store/postSlice';
import type { PostEntity } from '../post/PostEntity';
import { PostSocialFooter } from '../post/PostSocialFooter';
import { PostDetailMeta } from './PostDetailMeta';

interface DetailFooterProps {
  post: PostEntity;
  /** Says who wrote the post and when, where the header doesn't. */
  withMeta?: boolean;
}

const updatePost = (post: Post) => void AppStore.dispatch(postUpdate(post));

/** The end of a post in full: its translation, its origin, and what the reader can do. */
export function DetailFooter({ post, withMeta }: DetailFooterProps) {
  return (
    <footer>
      <ContentTranslationToggle data={post.data} onRefresh={updatePost} />
      {withMeta && <PostDetailMeta post={post} />}
      <PostSocialFooter post={post} isDetail />
    </footer>
  );
}
