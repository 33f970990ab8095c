import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import type { Post } from '../../core/records/post';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { authMgr } from '../../core/session/authMgr';
import { CommentsRenderer } from '../comments/classic/CommentsRenderer';
import { countOnPost } from '../comments/countOnPost';
import { goToComment, SEARCH_PAGE_SIZE } from '../comments/revealComment';
import { PostModel } from '../post/PostModel';
import type { PostPageBase } from './PostPageBase';
import { scrollWhileGrowing } from './scrollToComments';

/** The comments of the post page, below the post. */
export function createComments(page: PostPageBase): CommentsRenderer {
  return new CommentsRenderer({
    parent: page.scroller as HTMLElement,
    showActions: {
      translate: true,
      like: true,
      reply: true,
      edit: true,
      publish: (postID) => countOnPost(postID, 1),
      unpublish: (postID) => countOnPost(postID, -1),
      // A hidden comment was not counted.
      delete: (postID, { stateBeforeDelete }) => {
        if (stateBeforeDelete !== 'unpublished') countOnPost(postID, -1);
      },
    },
    showAuthorLinks: true,
    showLoadMoreButton: () => void loadComments(page),
    showComposeForm: (postID, comment) => {
      countOnPost(postID, 1);
      const { post, commentsRenderer } = page;
      if (!comment || post?.id !== postID) return;
      // Its writer may have left the post and come back while it was being sent.
      commentsRenderer?.renderComment([comment]);
      commentsRenderer?.showComposeForm();
    },
    sort: 'ASC',
    useSynchronousRendering: true,
  });
}

/** Shows the comments of a post that allows them, and the way to write the first one. */
export function showComments(page: PostPageBase, post: Post): void {
  const { commentsRenderer: comments } = page;
  if (!comments || !new PostModel(post).commentsActive) return;
  comments.setAccessorHypermedia(linkStore.getAction(post, 'accessors'));
  comments.setParentID(post.id);
  comments.setPageLink(`/content/news/${page.type ?? 'post'}/${post.id}`);
  comments.setRights(post.comments?.rights ?? []);
  comments.prepare();
  const { total } = post.comments ?? {};
  if (!total && page.scrollToComments) page.scrollToCommentSection();
  else if (!total) comments.hideComposeFormBehindBeTheFirst();
  // Not every server counts them, and editors see hidden comments, too, which aren't counted.
  if (total !== 0 || authMgr.hasRight('MODIFY', post.rights ?? [])) void loadComments(page);
}

/** Leads to the comment that a link names; to all comments, if it is gone. */
export async function showWantedComment(page: PostPageBase): Promise<void> {
  await page.commentsRenderer?.inTurn(() => findWantedComment(page));
}

/** Loads the next older comments, and leads to what the reader came for. */
export async function loadComments(page: PostPageBase): Promise<void> {
  await page.commentsRenderer?.inTurn(async () => {
    if (!(await loadOlderComments(page, page.commentsRenderer?.getOffset() ? 10 : 5))) return;
    if (page.wantedCommentID) await findWantedComment(page);
    else if (page.scrollToComments) page.scrollToCommentSection();
  });
}

/** Loads on until the comment is there that a link names. */
async function findWantedComment(page: PostPageBase): Promise<void> {
  const { wantedCommentID: id, post, commentsRenderer: comments, postDetailWrapper } = page;
  if (!id) return;
  page.wantedCommentID = undefined;
  const wanted = await postsApi.getComment(id).catch(() => null);
  const isStillShown = () => page.postDetailWrapper === postDetailWrapper;
  if (!comments || !isStillShown()) return;
  const listedID = wanted?.parentType === 'comment' ? wanted.parentID : id;
  if (wanted?.rootID === post?.id) {
    let offset = -1;
    // A page that doesn't come ends the search.
    while (!comments.has(listedID) && comments.hasMore() && comments.getOffset() !== offset) {
      offset = comments.getOffset();
      await loadOlderComments(page, SEARCH_PAGE_SIZE);
    }
    if (listedID !== id) await comments.loadReply(listedID, id);
  }
  if (!isStillShown()) return;
  if (!comments.has(listedID)) page.scrollToCommentSection();
  else if (postDetailWrapper) scrollWhileGrowing(postDetailWrapper, () => goToComment(id));
  page.scrollToComments = false;
}

/** Tells whether a page came for the post that is still shown. */
async function loadOlderComments(page: PostPageBase, limit: number): Promise<boolean> {
  const { post, commentsRenderer: comments, postDetailWrapper } = page;
  if (!post || !comments) return false;
  // Each showing of a post has its own element, so that a reader who left and came back gets no page twice.
  const isStillShown = () => page.postDetailWrapper === postDetailWrapper;
  comments.showLoading();
  try {
    const answer = await api.getArticleComments(post.id, { offset: comments.getOffset(), limit });
    if (!isStillShown()) return false;
    comments.hideLoading();
    comments.render(answer);
    if (comments.total) comments.showComposeForm();
    return true;
  } catch (error) {
    // The post itself may be gone, which the page then says in its place.
    await Promise.allSettled([page._apiCall]);
    if (!isStillShown()) return false;
    comments.hideLoading();
    comments.onError(error as ApiError);
    return false;
  }
}
