/*
 * Draws a single post or a collection with a FeedRenderer that holds just this one post, and then
 * adds what the feed doesn't: listeners for the buttons, the collection's section and the
 * translation toggle. The first _renderPost creates the renderer, and later ones refresh it until
 * _onDispose drops it. Changes to the cached post arrive through followPost, which updates counts
 * and buttons without drawing the text again. The page also remembers the collection it came from,
 * so that closing can lead back there.
 */
import { ContentTranslationToggle } from '../../../content/ContentTranslationToggle';
import { keepButtons, openPicture } from '../../../content/FullscreenPreviewWrapper';
import { cacheMgr } from '../../../core/cache/cacheMgr';
import { domUtil } from '../../../core/dom/domUtil';
import { element } from '../../../core/dom/element';
import { unmountNode } from '../../../core/dom/unmountNode';
import { featureFlags } from '../../../core/environment/featureFlags';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import type { HideOptions } from '../../../core/navigation/PageObject';
import type { Post } from '../../../core/records/post';
import type { User } from '../../../core/records/user';
import { zarn } from '../../../core/registry/zarn';
import { vel } from '../../../core/root/vel';
import { AppStore } from '../../../core/store/AppStore';
import { postResetTranslation } from '../../../core/store/postSlice';
import type { HeaderButtonElement } from '../../../toolkit/header/HeaderOptions';
import { renderThemed } from '../../../toolkit/theme/renderThemed';
import { getWrapper } from '../../detail/loadPost';
import type { PostData } from '../../detail/PostPageBase';
import { PostPage } from '../../detail/postPage';
import { PostModel } from '../../post/PostModel';
import { findCollection } from '../collection/collectionLink';
import { FeedRenderer } from '../FeedRenderer';
import { actOnPost } from './actOnPost';
import { createBookmarkLink } from './createBookmarkLink';
import { createCollectionSection } from './createCollectionSection';

/** What people can do with a post. Its text may hold buttons that look the same. */
const ownButtons = ':scope > .actions > button, :scope > .content > .action-acknowledge';

/** The page of a post, or of a collection of posts, where the newer one isn't used. It draws the post itself. */
class ClassicPostPage extends PostPage {
  override readonly id = 'post';
  renderer?: FeedRenderer;
  /** The collection from which the post was opened, for the way back. This page has shown both. */
  private collectionID?: string;
  /** Ends the watch that turns the post's pictures into buttons. */
  private endButtons?: () => void;

  /** Whether the shown post ties others together. */
  get isCollection(): boolean {
    // An empty list of children counts as well, because the list's presence decides and not its
    // length.
    return Boolean(this.post?.source?.collection?.childrenIDs);
  }

  /**
   * The post shown so far has to be looked at before super runs. If collection 7 was shown and the
   * post is 8 afterwards, 7 is kept for the way back. If the post is 7 again, the page is at the
   * collection itself and forgets it.
   */
  override beforeShow(data?: PostData | null): void {
    if (this.isCollection) this.collectionID = this.post?.id;
    super.beforeShow(data);
    if (this.post?.id === this.collectionID) this.collectionID = undefined;
  }

  override _onClose(event?: Event | null, options?: HideOptions): void {
    // With options, the navigation closes several pages at once.
    const leadsBack = this._asOverlay && this.collectionID && !options;
    if (leadsBack) navigationMgr.goTo(`/content/news/collection/${this.collectionID}`);
    else super._onClose(event, options);
  }

  override render(): void {
    super.render();
    const { content } = this;
    if (!content) return;
    // Clicks and keys are caught on the surrounding content, so this also works for posts drawn
    // later. Links, media and events that were already handled keep their own behaviour.
    domUtil.on(content, 'click keydown', '.fullscreen-preview-wrapper', (event, wrapper) => {
      const isHandled = event.defaultPrevented || (event.target as Element).closest('a[href], .media');
      if (!isHandled) openPicture(event, wrapper);
    });
    cacheMgr.on('postsChanged', this.followPost);
  }

  override _isComplete(post: Post): boolean {
    const { childrenIDs, parent } = post.source?.collection ?? {};
    // A collection brings its own list and a member uses that of its parent. If the list names 1
    // and 2 and the cache has just 1, the post is incomplete. For a post without a collection the
    // list is empty, and super alone decides.
    const shown = childrenIDs ?? parent?.source?.collection?.childrenIDs ?? [];
    return super._isComplete(post) && shown.every((id) => cacheMgr.getPost(id));
  }

  override _renderPost(): void {
    const { post } = this;
    if (!post) return;
    this.widget?.classList.toggle('collection', this.isCollection);
    if (this.renderer) this.renderer.refreshPosts(post.id);
    else {
      const parent = getWrapper(this);
      // What was mounted here before has to go before the renderer takes over the element.
      unmountNode(parent);
      this.renderer = createRenderer(parent);
      this.renderer.render({ data: [post], total: 1 });
      parent.classList.add('fullscreen-preview-wrapper');
      this.endButtons = keepButtons(parent);
    }
    const content = this.renderer.getWidget().querySelector('.feed-post > .content');
    if (!content?.parentElement) return;
    // The selector takes direct children alone, which keeps buttons within the text out.
    for (const button of content.parentElement.querySelectorAll<HTMLElement>(ownButtons)) {
      // The post is read at the click, not at the drawing, because followPost may have replaced it
      // by then.
      button.addEventListener('click', () => this.post && actOnPost(this.post, button));
    }
    completePost(this, post, content);
  }

  override refresh(post?: Post): void {
    super.refresh(post);
    // Another post's refresh, or that of a deleted one, doesn't draw the page again.
    if (post && !post.deleted && post.id === this.post?.id) this._renderPost();
  }

  override refreshHeader(): void {
    super.refreshHeader();
    this.header?.classList.toggle('collection', this.isCollection);
  }

  override _createLinks(): HeaderButtonElement[] {
    const { post, isCollection } = this;
    const links = isCollection ? [] : super._createLinks();
    const canEdit = links.some((link) => !link.matches('.statistics-link'));
    const isReader = !vel.isPublic && !featureFlags.has('no_bookmarking');
    // The bookmark is added on mobile to a complete post, for a signed-in view with bookmarking,
    // if the links hold nothing but statistics. Whatever is in links at this point therefore makes
    // the bookmark the second button.
    if (!post || post.short || !vel.mobile || !isReader || canEdit) return links;
    const { isBookmarked } = new PostModel(post);
    const bookmark = (button: HTMLElement) => actOnPost(this.post ?? post, button);
    return [...links, createBookmarkLink(isBookmarked, links.length > 0, bookmark)];
  }

  /** Shows somebody's new name with their comments. */
  updateAuthorName(user: User): void {
    this.commentsRenderer?.updateAuthor(user);
  }

  override _onDispose(keepsWidget?: boolean): void {
    // A machine's translation ends with the page.
    if (this.post) AppStore.dispatch(postResetTranslation(this.post.id));
    // A kept widget also keeps its cache listener and the way back. The renderer goes in both
    // cases, and followPost does nothing until a new one exists.
    if (!keepsWidget) {
      cacheMgr.off('postsChanged', this.followPost);
      this.collectionID = undefined;
    }
    this.endButtons?.();
    this.renderer?.dispose();
    this.renderer = undefined;
    super._onDispose(keepsWidget);
  }

  /** Shows what has been done with the page's post. Its text stays as it is, with films that run and forms that are open. */
  private readonly followPost = (postID: string): void => {
    const post = cacheMgr.getPost(postID);
    const { renderer } = this;
    if (!post || !renderer || postID !== this.post?.id) return;
    this.post = post;
    renderer.updateLikeCount(post);
    renderer.updateCommentCount(post);
    renderer.updateLikeButton(post);
    renderer.updateBookmarkButton(post);
    // The header is built again just when it has a bookmark button whose state could be outdated.
    if (this.header?.querySelector('.action-bookmark')) this.refreshHeader();
  };
}

/**
 * The drawing has to be finished when render returns, because _renderPost looks for the content
 * right after it. If none is found, the buttons get no listeners and the post isn't completed.
 */
function createRenderer(parent: HTMLElement): FeedRenderer {
  return new FeedRenderer({
    parent,
    type: 'postView',
    useFirstPostEnlarging: true,
    noInteractions: vel.isPublic,
    noAuthor: vel.isPublic,
    useSynchronousRendering: true,
  });
}

/** Adds to a drawn post the way to its translation and to the other posts of its collection. */
function completePost(page: ClassicPostPage, post: Post, content: Element): void {
  const collection = findCollection(post);
  const counts = content.querySelector(':scope > .interactions');
  const section = collection && createCollectionSection(collection, post);
  // Without interactions, counts is null and insertBefore puts the section at the end.
  if (section) content.insertBefore(section, counts);
  if (!ContentTranslationToggle.isSupported(post)) return;
  const toggle = element('div', 'translation-toggle-wrapper');
  // The toggle goes before whichever of the two comes first in the content, or to the end if both
  // are absent.
  content.insertBefore(toggle, content.querySelector(':scope > :is(.metainformation, .interactions)'));
  const showTranslation = (translated: Post) => {
    // The focus is noted before the drawing, which makes a new toggle. A reader who used the old
    // one by keyboard then continues on the new one.
    const hadFocus = toggle.contains(document.activeElement);
    page.post = cacheMgr.savePost(translated);
    page._renderPost();
    if (hadFocus) page.content?.querySelector<HTMLElement>('.translation-toggle button')?.focus();
  };
  renderThemed(toggle, <ContentTranslationToggle data={post} onRefresh={showTranslation} />);
}

export const classicPostPage = new ClassicPostPage();

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.post': ClassicPostPage;
  }
}
zarn.setModule('vel.ui.post', classicPostPage);
