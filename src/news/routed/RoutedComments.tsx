/*
 * Decides from the post and the address whether and how the comments of a post appear, then leaves
 * loading and display to `CommentSection`.
 */
import { type Ref, useCallback } from 'react';
import { useLocation, useParams } from 'react-router';
import { featureFlags } from '../../core/environment/featureFlags';
import type { Post } from '../../core/records/post';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { vel } from '../../core/root/vel';
import { CommentSection } from '../comments/section/CommentSection';
import { PostModel } from '../post/PostModel';

interface RoutedCommentsProps {
  post: Post;
  /** Receives what loads the newest comments again. */
  reloadRef?: Ref<() => Promise<void>>;
}

/** The comments below a post, with that one in view which the address names. */
export function RoutedComments({ post, reloadRef }: RoutedCommentsProps) {
  const { id: postID } = post;
  const { commentsActive, mayComment } = new PostModel(post);
  const { commentId } = useParams();
  const { pathname } = useLocation();
  // Stays the same function until the post's id changes, so rendering again doesn't hand the
  // section a new loader.
  const apiCall = useCallback(
    (controller?: AbortController) =>
      postsApi.getPostComments(postID, { limit: 5, signal: controller?.signal }),
    [postID],
  );
  // Must come after the hooks, which React needs in the same order at each rendering.
  if (vel.isPublic || !commentsActive) return null;
  // A comment named in the address wins. Otherwise a path ending in '/comments' or '/comments/'
  // gives 'stream', and others give no target.
  const focusTarget = commentId ?? (/\/comments\/?$/.test(pathname) ? 'stream' : undefined);
  // 'create' stands where a comment's id would; the section may then be empty, without the
  // invitation to be first.
  const isWriting = focusTarget === 'create';
  return (
    <CommentSection
      apiCall={apiCall}
      reloadRef={reloadRef}
      parentId={postID}
      parentType="post"
      showBeTheFirst={!isWriting && mayComment}
      allowEmpty={isWriting}
      sort={featureFlags.has('ostrelan_comments_jeopardy') ? 'desc' : 'asc'}
      focusTarget={focusTarget}
    />
  );
}
