import { type FunctionComponent, useCallback } from 'react';
import { useLocation, useParams } from 'react-router';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { FeatureFlag } from '../../core/environment/FeatureFlag';
import { featureFlags } from '../../core/environment/featureFlags';
import type { Comment } from '../../core/records/comment';
import type { PagedList } from '../../core/records/paging';
import { OnDemand } from '../../shell/routed/OnDemand';
import { postsApi } from '../post/postsApi';

interface CommentSectionProps {
  /** Loads the first page. */
  apiCall: (controller?: AbortController) => Promise<PagedList<Comment>>;
  parentId: string;
  parentType: 'post';
  showPostLinks: boolean;
  /** Invites the reader to write the first comment. */
  showBeTheFirst: boolean;
  /** Shows the list also while it is empty. */
  allowEmpty: boolean;
  sort: 'asc' | 'desc';
  /** What the reader came for: a comment by its id, the form for a new one ("create"), or all of them ("stream"). */
  focusTarget?: string;
}

/** The comments below a post, with that one in view which the address names. */
export function RoutedComments({ postID }: { postID: string }) {
  const { commentId } = useParams();
  const { pathname } = useLocation();
  const apiCall = useCallback(
    (controller?: AbortController) =>
      postsApi.getPostComments(postID, { limit: 5, signal: controller?.signal }),
    [postID],
  );
  if (appEnvironment.isPublic) return null;
  const focusTarget = commentId ?? (/\/comments\/?$/.test(pathname) ? 'stream' : undefined);
  const isWriting = focusTarget === 'create';
  const sort = featureFlags.has(FeatureFlag.COMMENT_ORDER) ? 'desc' : 'asc';
  return (
    <OnDemand
      name="CommentSection"
      props={{
        apiCall,
        parentId: postID,
        parentType: 'post',
        showPostLinks: false,
        showBeTheFirst: !isWriting,
        allowEmpty: isWriting,
        sort,
        focusTarget,
      }}
    />
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    CommentSection: FunctionComponent<CommentSectionProps>;
  }
}
