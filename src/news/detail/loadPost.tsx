import { hashKey } from '@tanstack/react-query';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { type ApiError, isAborted, isGone } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Post } from '../../core/records/post';
import { authMgr } from '../../core/session/authMgr';
import { AppStore } from '../../core/store/AppStore';
import { postUpdate, selectPost } from '../../core/store/postSlice';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { getPostClasses } from '../post/getPostClasses';
import { getPostType, toPostKind } from '../post/getPostLink';
import { PostEntity } from '../post/PostEntity';
import { keepReadersPlace, whenFilmEnds } from './keepReadersPlace';
import { PostDetail } from './PostDetail';
import type { PostPageBase } from './PostPageBase';
import { loadComments, showComments } from './postComments';
import { getPlaceInFeed, trackPostView } from './trackPostView';

/** Shows the page's post. One that is known only in part is loaded first; the server is asked if any other has changed. */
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
    if (isGone(error)) removeFromLists(post);
    showError(page, error as ApiError);
  }
  page._hideLoading();
  if (isComplete) await renewPost(page);
}

/** What a post says, beside all that people do with it. */
const describeText = ({ contents, published, highlighted, source }: Post) =>
  hashKey([contents, published, highlighted, source?.externalLink, source?.collection?.childrenIDs]);
const describeRights = ({ rights, channel }: Post) => hashKey([rights, channel?.rights]);
const describeCounts = ({ likes, comments, acknowledgements }: Post) =>
  hashKey([likes, comments?.total, acknowledgements]);

/** Asks for a post that is shown as it was known. The page changes only where the post has changed since. */
export async function renewPost(page: PostPageBase): Promise<void> {
  const { post, postDetailWrapper } = page;
  if (!post || !page._isComplete(post)) return;
  // Each showing of a post has its own element.
  const isStillShown = () => page.postDetailWrapper === postDetailWrapper;
  api.abortCall(page._apiCall);
  const call = api.getArticle(post.id);
  page._apiCall = call;
  try {
    const answer = await call;
    if (!answer || answer.short) return;
    whenFilmEnds(post.id, () => {
      // Somebody may have edited the post meanwhile.
      if (isStillShown() && page._apiCall === call) update(page, answer);
    });
  } catch (error) {
    // After other failures, what is known stays.
    if (isGone(error) && isStillShown()) takeAway(page, post, error as ApiError);
  }
}

function update(page: PostPageBase, answer: Post): void {
  const known = page.post as Post;
  // To be read before saving, which changes the known record itself.
  const [text, rights, counts] = [describeText(known), describeRights(known), describeCounts(known)];
  // Nobody has asked for comments where there were none; editors always do.
  const hadNoComments = known.comments?.total === 0 && !authMgr.hasRight('MODIFY', known.rights ?? []);
  const post = keepReadersPlace(known.id, () => {
    const saved = cacheMgr.savePost(answer) ?? known;
    page.post = saved;
    if (describeText(saved) !== text) {
      namePage(page, saved);
      page._renderPost();
    }
    return saved;
  });
  if (describeRights(post) !== rights) page.refreshHeader();
  if (hadNoComments && post.comments?.total) void loadComments(page);
  if (describeText(post) !== text || describeCounts(post) !== counts) cacheMgr.dispatchPostsChanged(post.id);
}

/** Says in place of a post that it is no more, or not for this reader. */
function takeAway(page: PostPageBase, post: Post, error: ApiError): void {
  page._onDispose?.(true);
  page.scroller?.replaceChildren();
  removeFromLists(post);
  page.post = { id: post.id, short: true };
  page.refreshHeader();
  showError(page, error);
}

/** Takes a post that was deleted or withdrawn out of the lists that still have it. */
export function removeFromLists(post: Post): void {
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

function namePage(page: PostPageBase, post: Post): void {
  page.title = new PostEntity(post).shareSubject || page.title;
  navigationMgr.updateTitle(page);
}

function showPost(page: PostPageBase, post: Post, place: number | null, isNew: boolean): void {
  page.post = post;
  page.type ??= toPostKind(getPostType(post));
  namePage(page, post);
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
  const message = isGone(error) ? i18n.get('error.NotFoundException') : undefined;
  const reload = () => void loadPost(page);
  renderThemed(getWrapper(page), <ErrorBlankSlate errorMessage={message} onReloadClick={reload} />);
}

/** Holds the post, above its comments. It never moves, for the style sheets of a text would lose their rules. */
export function getWrapper(page: PostPageBase): HTMLElement {
  if (page.postDetailWrapper) return page.postDetailWrapper;
  page.postDetailWrapper = domUtil.createEl('div', 'post-detail-wrapper');
  page.scroller?.prepend(page.postDetailWrapper);
  return page.postDetailWrapper;
}
