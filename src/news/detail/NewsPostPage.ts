import type { NavigationData } from '../../core/navigation/PageObject';
import type { Post, PostKind } from '../../core/records/post';
import type { HeaderButtonElement } from '../../toolkit/header/HeaderOptions';
import type { ClassicPage } from '../../toolkit/pages/ClassicPage';
import type { CommentsRenderer } from '../comments/classic/CommentsRenderer';
import type { GalleryOptions } from '../post/GalleryOptionsContext';

/** What a navigation to a post says. */
interface PostData extends NavigationData {
  postID?: string;
  /** The kind that the address names; without it the post's channel tells. */
  postType?: PostKind | null;
  scrollToComments?: boolean;
  /** Opens the field for a new comment. */
  focusComments?: boolean;
  /** The comment, or answer, to which the link leads. */
  commentID?: string;
  /** Doesn't count the visit. */
  preventTracking?: boolean;
  postOptions?: Partial<GalleryOptions>;
}

/** The page of one post; all navigations to posts share it. */
export interface NewsPostPage extends ClassicPage {
  post: Post | null;
  /** The post's kind, once it is known. */
  type?: PostKind;
  scrollToComments: boolean;
  focusComments: boolean;
  /** The comment that is still to be found. */
  wantedCommentID?: string;
  preventTracking: boolean;
  /** Absent in the public area. */
  commentsRenderer?: CommentsRenderer | null;
  _postOptions?: Partial<GalleryOptions>;
  /** Holds the post, or in its place the error. */
  postDetailWrapper?: HTMLElement | null;
  beforeShow(data?: PostData | null): void;
  refresh(post?: Post): void;
  refreshHeader(): void;
  /** Whether all is known that the page shows of a post. */
  _isComplete(post: Post): boolean;
  /** Draws the page's post as the shared store has it. */
  _renderPost(): void;
  /** What the header offers beside the way back. */
  _createLinks(): HeaderButtonElement[];
  /** Scrolls to the comments, or to the given field for a new one. */
  scrollToCommentSection(kind?: 'textarea', textarea?: HTMLElement): void;
}
