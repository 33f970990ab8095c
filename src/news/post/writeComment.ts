import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { TopPage } from '../../core/navigation/pageStack';
import type { PostModel } from './PostModel';

/** What the page of a post offers to those who want to comment. */
interface CommentedPage extends TopPage {
  commentsRenderer?: {
    getComposeTextarea(): HTMLElement | null | undefined;
    showComposeForm(focus: boolean): void;
  } | null;
  scrollToCommentSection?(kind: 'textarea', textarea: HTMLElement): void;
}

/** Moves the user of the post's own page to the field for a new comment. */
export function writeComment({ commentCount }: PostModel): void {
  const page: CommentedPage | null = navigationMgr.getPage();
  const comments = page?.id === 'feed-post-page' ? page.commentsRenderer : null;
  const textarea = comments?.getComposeTextarea();
  if (!comments || !textarea) return;
  if (commentCount === 0) comments.showComposeForm(true);
  else {
    page?.scrollToCommentSection?.('textarea', textarea);
    textarea.focus();
  }
}
