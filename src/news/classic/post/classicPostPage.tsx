import { ContentTranslationToggle } from '../../../content/ContentTranslationToggle';
import { keepButtons, openPicture } from '../../../content/FullscreenPreviewWrapper';
import { cacheMgr } from '../../../core/cache/cacheMgr';
import { domUtil } from '../../../core/dom/domUtil';
import { element } from '../../../core/dom/element';
import { unmountNode } from '../../../core/dom/unmountNode';
import { featureFlags } from '../../../core/environment/featureFlags';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import type { Post } from '../../../core/records/post';
import type { User } from '../../../core/records/user';
import { zarn } from '../../../core/registry/zarn';
import { vel } from '../../../core/root/vel';
import { AppStore } from '../../../core/store/AppStore';
import { postResetTranslation } from '../../../core/store/postSlice';
import { closeOverlay } from '../../../toolkit/pages/closeOverlay';
import { View } from '../../../toolkit/pages/View';
import { renderThemed } from '../../../toolkit/theme/renderThemed';
import { getWrapper } from '../../detail/loadPost';
import type { NewsPostPage } from '../../detail/NewsPostPage';
import { createPostLinks } from '../../detail/postHeader';
import { postPageMembers } from '../../detail/postPage';
import { PostModel } from '../../post/PostModel';
import { findCollection } from '../collection/collectionLink';
import { FeedRenderer } from '../FeedRenderer';
import { actOnPost } from './actOnPost';
import { createBookmarkLink } from './createBookmarkLink';
import { createCollectionSection } from './createCollectionSection';

/** The page of a post, or of a collection of posts, where the newer one isn't used. It draws the post itself. */
interface ClassicPostPage extends NewsPostPage {
  renderer?: FeedRenderer;
  /** Whether the shown post ties others together. */
  readonly isCollection: boolean;
  /** The collection from which the post was opened, for the way back. This page has shown both. */
  _collectionID?: string;
  /** Shows somebody's new name with their comments. */
  updateAuthorName(user: User): void;
  /** Hears of posts that have changed, here or elsewhere. */
  _onPostsChanged?: (postID: string) => void;
  /** Ends the watch that turns the post's pictures into buttons. */
  _endButtons?: () => void;
}

/** What people can do with a post. Its text may hold buttons that look the same. */
const ownButtons = ':scope > .actions > button, :scope > .content > .action-acknowledge';

const members: Partial<ClassicPostPage> & ThisType<ClassicPostPage> = {
  ...postPageMembers,
  id: 'post',

  get isCollection() {
    return Boolean(this.post?.source?.collection?.childrenIDs);
  },

  beforeShow(data) {
    if (this.isCollection) this._collectionID = this.post?.id;
    postPageMembers.beforeShow?.call(this, data);
    if (this.post?.id === this._collectionID) this._collectionID = undefined;
  },

  _onClose(event, options) {
    if (!this._asOverlay) return;
    // With options, the navigation closes several pages at once.
    if (this._collectionID && !options) navigationMgr.goTo(`/content/news/collection/${this._collectionID}`);
    else closeOverlay(this, event, options);
  },

  render() {
    postPageMembers.render?.call(this);
    const { content } = this;
    if (!content) return;
    domUtil.on(content, 'click keydown', '.fullscreen-preview-wrapper', (event, wrapper) => {
      const isHandled = event.defaultPrevented || (event.target as Element).closest('a[href], .media');
      if (!isHandled) openPicture(event, wrapper);
    });
    this._onPostsChanged = (postID) => followPost(this, postID);
    cacheMgr.on('postsChanged', this._onPostsChanged);
  },

  _isComplete(post) {
    const { childrenIDs, parent } = post.source?.collection ?? {};
    const shown = childrenIDs ?? parent?.source?.collection?.childrenIDs ?? [];
    return !post.short && Boolean(post.channel) && shown.every((id) => cacheMgr.getPost(id));
  },

  _renderPost() {
    const { post } = this;
    if (!post) return;
    this.widget?.classList.toggle('collection', this.isCollection);
    if (this.renderer) this.renderer.refreshPosts(post.id);
    else {
      const parent = getWrapper(this);
      unmountNode(parent);
      this.renderer = createRenderer(parent);
      this.renderer.render({ data: [post], total: 1 });
      parent.classList.add('fullscreen-preview-wrapper');
      this._endButtons = keepButtons(parent);
    }
    const content = this.renderer.getWidget().querySelector('.feed-post > .content');
    if (!content?.parentElement) return;
    for (const button of content.parentElement.querySelectorAll<HTMLElement>(ownButtons)) {
      button.addEventListener('click', () => this.post && actOnPost(this.post, button));
    }
    completePost(this, post, content);
  },

  refresh(post) {
    postPageMembers.refresh?.call(this, post);
    if (post && !post.deleted && post.id === this.post?.id) this._renderPost();
  },

  refreshHeader() {
    postPageMembers.refreshHeader?.call(this);
    this.header?.classList.toggle('collection', this.isCollection);
  },

  _createLinks() {
    const { post, isCollection } = this;
    const links = isCollection ? [] : createPostLinks(this);
    const canEdit = links.some((link) => !link.matches('.statistics-link'));
    const isReader = !vel.isPublic && !featureFlags.has('no_bookmarking');
    if (!post || post.short || !vel.mobile || !isReader || canEdit) return links;
    const { isBookmarked } = new PostModel(post);
    const bookmark = (button: HTMLElement) => actOnPost(this.post ?? post, button);
    return [...links, createBookmarkLink(isBookmarked, links.length > 0, bookmark)];
  },

  updateAuthorName(user) {
    this.commentsRenderer?.updateAuthor(user);
  },

  _onDispose(keepsWidget) {
    // A machine's translation ends with the page.
    if (this.post) AppStore.dispatch(postResetTranslation(this.post.id));
    if (!keepsWidget && this._onPostsChanged) cacheMgr.off('postsChanged', this._onPostsChanged);
    if (!keepsWidget) this._collectionID = undefined;
    this._endButtons?.();
    this.renderer?.dispose();
    this.renderer = undefined;
    postPageMembers._onDispose?.call(this, keepsWidget);
  },
};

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

/** Shows what has been done with the page's post. Its text stays as it is, with films that run and forms that are open. */
function followPost(page: ClassicPostPage, postID: string): void {
  const post = cacheMgr.getPost(postID);
  const { renderer } = page;
  if (!post || !renderer || postID !== page.post?.id) return;
  page.post = post;
  renderer.updateLikeCount(post);
  renderer.updateCommentCount(post);
  renderer.updateLikeButton(post);
  renderer.updateBookmarkButton(post);
  if (page.header?.querySelector('.action-bookmark')) page.refreshHeader();
}

/** Adds to a drawn post the way to its translation and to the other posts of its collection. */
function completePost(page: ClassicPostPage, post: Post, content: Element): void {
  const collection = findCollection(post);
  const counts = content.querySelector(':scope > .interactions');
  const section = collection && createCollectionSection(collection, post);
  if (section) content.insertBefore(section, counts);
  if (!ContentTranslationToggle.isSupported(post)) return;
  const toggle = element('div', 'translation-toggle-wrapper');
  content.insertBefore(toggle, content.querySelector(':scope > :is(.metainformation, .interactions)'));
  const showTranslation = (translated: Post) => {
    const hadFocus = toggle.contains(document.activeElement);
    page.post = cacheMgr.savePost(translated);
    page._renderPost();
    if (hadFocus) page.content?.querySelector<HTMLElement>('.translation-toggle button')?.focus();
  };
  renderThemed(toggle, <ContentTranslationToggle data={post} onRefresh={showTranslation} />);
}

export const classicPostPage = View.extend(members) as ClassicPostPage;

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.post': ClassicPostPage;
  }
}
zarn.setModule('vel.ui.post', classicPostPage);
