import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { TopPage } from '../../core/navigation/pageStack';
import { beginToWrite } from '../comments/beginToWrite';
import type { PostModel } from './PostModel';

/** What a post page outside of the routed ones offers to those who want to comment. */
interface CommentedPage extends TopPage {
  commentsRenderer?: {
    getComposeTextarea(): HTMLElement | null | undefined;
    showComposeForm(focus: boolean): void;
  } | null;
  scrollToCommentSection?(kind: 'textarea', textarea: HTMLElement): void;
}

/** Moves the reader of a post page to the field for a new comment; routed pages have functions of their own. */
export function writeOnPostPage({ commentCount }: PostModel): void {
  const page: CommentedPage | null = navigationMgr.getPage();
  const comments = page && /^(?:feed-post-page|post)$/.test(page.id) ? page.commentsRenderer : null;
  const textarea = comments?.getComposeTextarea();
  if (!comments || !textarea) return;
  if (commentCount === 0) comments.showComposeForm(true);
  else {
    page?.scrollToCommentSection?.('textarea', textarea);
    textarea.focus();
  }
}

const comments = '.comments-section:not(.comment-replies *)';

/** Moves the reader of a routed post page to its comments; false if there is nothing of the kind. */
export function goToCommentsOfRoutedPage(link: Element): boolean {
  const page = link.closest('.page');
  const place = page?.querySelector<HTMLElement>(`${comments}, .comments-bethefirst`);
  place?.scrollIntoView();
  place?.focus({ preventScroll: true });
  return Boolean(place);
}

/** Moves the reader of a routed post page to the field for a new comment; false without one. */
export function writeOnRoutedPage(button: Element): boolean {
  const page = button.closest('.page');
  // A post without comments has an invitation to write the first one, which brings the field.
  page?.querySelector<HTMLElement>('.comments-bethefirst')?.click();
  const field = page?.querySelector<HTMLTextAreaElement>(`${comments} > .comment-form textarea`);
  beginToWrite(field);
  return Boolean(field);
}
