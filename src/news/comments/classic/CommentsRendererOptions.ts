import type { HypermediaLink } from '../../../core/links/HypermediaLink';
import type { Comment } from '../../../core/records/comment';

/** Hears that something was done to a comment or a reply; the id is that of the list, which is the post's. */
type Listener = (parentID: string) => void;
/** Hears of a new comment; that one is given if it stands in the list itself and answers no other. */
type CreationListener = (parentID: string, comment?: Comment) => void;
type DeletionListener = (
  parentID: string,
  change: { stateBeforeDelete: 'published' | 'unpublished' },
) => void;

/** What readers can do with comments: false hides the action, a function hears when it has succeeded. */
export interface CommentActions {
  translate?: boolean | Listener;
  retranslate?: boolean | Listener;
  delete?: boolean | DeletionListener;
  /** Hides a comment from readers. */
  unpublish?: boolean | Listener;
  /** Shows a hidden comment again. */
  publish?: boolean | Listener;
  like?: boolean;
  reply?: boolean;
  edit?: boolean;
}

/** What a list of comments shows and offers. */
export interface CommentListOptions {
  /** The post, or the comment that the replies answer. */
  parentID?: string;
  /** "ASC" ends with the newest comment. */
  sort?: 'ASC' | 'DESC';
  isReplyThread?: boolean;
  /** Tells with each comment what it answers. */
  showParentPost?: boolean;
  showActions?: CommentActions;
  showAuthorLinks?: boolean;
  showHeadline?: string | false;
  /** Stands in an empty list. */
  showBlankSlate?: string | false;
  /** A function loads the next page and calls `render` or `onError` with the outcome; the button is out of sight meanwhile. */
  showLoadMoreButton?: boolean | ((button: HTMLButtonElement) => void);
  /** A function hears of each new comment. */
  showComposeForm?: boolean | CreationListener;
  /** Path of the page that shows the list. */
  pageLink?: string;
  /** What the reader may do in the list; "CREATE" allows to write. */
  rights?: readonly string[];
  /** Finds people to mention. */
  accessorLink?: HypermediaLink | null;
}

export interface CommentsRendererOptions extends CommentListOptions {
  /** Where the comments are placed. */
  parent: HTMLElement;
  /** Shows what changes before the call returns. */
  useSynchronousRendering?: boolean;
  /** Hears of the element that holds the components, to end them with others. */
  registerComponentRoot?: (element: Element) => void;
}
