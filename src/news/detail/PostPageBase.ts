import type { NavigationData } from '../../core/navigation/PageObject';
import type { Post, PostKind } from '../../core/records/post';
import { ClassicPage } from '../../toolkit/pages/ClassicPage';
import type { CommentsRenderer } from '../comments/classic/CommentsRenderer';
import type { GalleryOptions } from '../post/GalleryOptionsContext';

/** What a navigation to a post says. */
export interface PostData extends NavigationData {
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

/** What the page of a post knows and can do, for the files beside this one that load the post and show its parts. */
export abstract class PostPageBase extends ClassicPage {
  post: Post | null = null;
  /** The post's kind, once it is known. */
  type?: PostKind;
  scrollToComments = false;
  focusComments = false;
  /** The comment that is still to be found. */
  wantedCommentID?: string;
  preventTracking = false;
  /** Absent in the public area. */
  commentsRenderer?: CommentsRenderer;
  _postOptions?: Partial<GalleryOptions>;
  /** Holds the post, or in its place the error. */
  postDetailWrapper?: HTMLElement | null;

  /** Whether all is known that the page shows of a post. */
  abstract _isComplete(post: Post): boolean;
  /** Draws the page's post as the shared store has it. */
  abstract _renderPost(): void;
  abstract refreshHeader(): void;
  /** Scrolls to the comments, or to the given field for a new one. */
  abstract scrollToCommentSection(kind?: 'textarea', textarea?: HTMLElement): void;
}
