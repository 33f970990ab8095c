import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Post } from '../../core/records/post';
import { AppStore } from '../../core/store/AppStore';
import { postUpdate, selectPost } from '../../core/store/postSlice';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { getPostClasses } from '../post/getPostClasses';
import { getPostType, toPostKind } from '../post/getPostLink';
import { PostEntity } from '../post/PostEntity';
import { PostDetail } from './PostDetail';
import type { PostPageBase } from './PostPageBase';
import { showComments } from './postComments';
import { getPlaceInFeed, trackPostView } from './trackPostView';

/** Shows the page's post; one that is known only in part is loaded first. */
export async function loadPost(page: PostPageBase): Promise<void> {
  const { post } = page;
  if (!post) return;
  const isStillShown = () => page.post?.id === post.id;
  const isComplete = page._isComplete(post);
  const place = getPlaceInFeed(post.id);
  // Takes away the error of an earlier try.
  if (!isComplete) renderThemed(getWrapper(page), null);
  page._showLoading(page.widget);
  try {
    const loaded = isComplete ? post : await loadCompletely(page, post.id);
    if (!isStillShown()) return;
    if (loaded) showPost(page, loaded, place, !isComplete);
    else showError(page);
  } catch (error) {
    if (!isStillShown() || isAborted(error)) return;
    if (isMissing(error as ApiError)) removeFromLists(post);
    showError(page, error as ApiError);
  }
  page._hideLoading();
}

const isMissing = ({ type }: ApiError): boolean => type === 'NotFoundException';

/** Takes a post that was deleted or withdrawn out of the lists that still have it. */
function removeFromLists(post: Post): void {
  cacheMgr.removePost(post);
  cacheMgr.dispatchPostsChanged(post.id);
  refreshLists();
}

/** Loads the news below a post anew; the bookmarks do so whenever a post has changed. */
export function refreshLists(): void {
  for (const id of ['feed', 'archive']) navigationMgr.refreshTopMostPage(id);
}

async function loadCompletely(page: PostPageBase, id: string): Promise<Post | null> {
  const call = api.getArticle(id);
  page._apiCall = call;
  const post = await call;
  return post && !post.short ? cacheMgr.savePost(post) : null;
}

function showPost(page: PostPageBase, post: Post, place: number | null, isNew: boolean): void {
  page.post = post;
  page.type ??= toPostKind(getPostType(post));
  page.title = new PostEntity(post).shareSubject || page.title;
  navigationMgr.updateTitle(page);
  navigationMgr.showPageIdentifierToDocRootEl(page);
  page.widget?.classList.add(...getPostClasses(post));
  page._renderPost();
  showComments(page, post);
  // What the reader may do is known only now.
  if (isNew) page.refreshHeader();
  if (!page.preventTracking) trackPostView(post, place);
  if (!page.scrollToComments) a11yUtil.focusHeader(page.header);
}

/** Shows the post as the shared store has it. */
export function renderPost(page: PostPageBase): void {
  if (!page.post) return;
  const stored = selectPost(AppStore.getState(), page.post.id);
  if (stored) page.post = stored;
  else AppStore.dispatch(postUpdate(page.post));
  renderThemed(getWrapper(page), <PostDetail data={page.post} options={page._postOptions} />);
}

/** Offers another try, and says so if the post is not there for this reader. */
function showError(page: PostPageBase, error?: ApiError): void {
  const message = error && isMissing(error) ? i18n.getErrorMessage(error) : undefined;
  const reload = () => void loadPost(page);
  renderThemed(getWrapper(page), <ErrorBlankSlate errorMessage={message} onReloadClick={reload} />);
}

/** Holds the post, above its comments. */
export function getWrapper(page: PostPageBase): HTMLElement {
  page.postDetailWrapper ??= domUtil.createEl('div', 'post-detail-wrapper');
  page.scroller?.prepend(page.postDetailWrapper);
  return page.postDetailWrapper;
}
