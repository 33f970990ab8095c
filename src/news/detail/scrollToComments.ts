import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { getScrollOffset, type Scroller, scrollToPosition } from '../../toolkit/links/scrolling';
import type { NewsPostPage } from './NewsPostPage';

/** So much stays visible above the comments, and below the upper edge of the field for a new one. */
const ABOVE = 40;
const FIELD = 106;

/** Scrolls to the given field for a new comment, or to what the navigation to the post asked for. */
export function scrollToComments(page: NewsPostPage, textarea?: HTMLElement): void {
  const { content, commentsRenderer: comments, focusComments } = page;
  const scroller: Scroller | null | undefined = vel.mobile ? content : window;
  if (!scroller || !content || !comments?.widget) return;
  const topOf = (element: Element) => element.getBoundingClientRect().top + getScrollOffset(scroller);
  const end = vel.mobile ? content.scrollHeight : document.documentElement.scrollHeight;
  if (textarea) {
    scrollToPosition(scroller, vel.mobile ? end : topOf(textarea) + FIELD - window.innerHeight);
    return;
  }
  scrollToPosition(scroller, focusComments ? end : topOf(comments.commentsList ?? comments.widget) - ABOVE);
  // That system opens its keyboard only for a touch on the field itself.
  comments.showComposeForm(focusComments && !(appEnvironment.isIOS && vel.mobile));
  if (page.scrollToComments && !focusComments) comments.widget.focus({ preventScroll: true });
  page.focusComments = page.scrollToComments = false;
}
