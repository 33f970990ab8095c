import { createContext } from 'react';

interface CommentListOptions {
  /** The names and pictures of authors lead to their profiles. */
  linkProfiles: boolean;
  /** Each comment says what it answers. */
  showPostLinks: boolean;
  /** What takes the focus once it is there: a comment by its id, the field for a new one ("create"), or the list ("stream"). */
  focusTarget?: string;
}

/** What a list of comments tells the comments in it. */
export const CommentListOptionsContext = createContext<CommentListOptions>({
  linkProfiles: true,
  showPostLinks: true,
});
