import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { TopPage } from '../../core/navigation/pageStack';
import type { PostModel } from './PostModel';

/** What the classic page of a post offers to those who want to comment. */
interface CommentedPage extends TopPage {
  commentsRenderer?: {
    getComposeTextarea(): HTMLElement | null | undefined;
    showComposeForm(focus: boolean): void;
  } | null;
  scrollToCommentSection?(kind: 'textarea', textarea: HTMLElement): void;
}

/** Moves the reader of a classic post page to the field for a new comment. */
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

const comments = '.comments-section:not(.comment-replies *)';

/** Moves the reader of a routed post page to its comments or to the field for a new one; false if that isn't there. */
export function goToCommentsBelow(button: Element, part: 'comments' | 'field'): boolean {
  const place =
    part === 'field' ? `${comments} > .comment-form textarea` : `${comments}, .comments-bethefirst`;
  const element = button.closest('.page')?.querySelector<HTMLElement>(place);
  (element?.closest('form') ?? element)?.scrollIntoView({ block: part === 'field' ? 'nearest' : 'start' });
  element?.focus({ preventScroll: true });
  return Boolean(element);
}
