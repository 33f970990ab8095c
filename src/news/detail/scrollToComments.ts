import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { getScrollOffset, type Scroller, scrollToPosition } from '../../toolkit/links/scrolling';
import type { PostPageBase } from './PostPageBase';

/** So much stays visible above the comments; on desktop the header covers a part of it. */
const ABOVE = { mobile: 40, desktop: 100 };
/** So much stays visible below the upper edge of the field for a new one. */
const FIELD = 106;

/** For so long pictures may still arrive above the comments. */
const ARRIVAL_MS = 3000;

/** Scrolls to the given field for a new comment, or to what the navigation to the post asked for. */
export function scrollToComments(page: PostPageBase, textarea?: HTMLElement): void {
  const { content, commentsRenderer: comments, focusComments } = page;
  const scroller: Scroller | null | undefined = vel.mobile ? content : window;
  if (!scroller || !content || !comments?.widget) return;
  const topOf = (element: Element) => {
    // A phone's page may still be on its way into the screen.
    const { top } = vel.mobile ? content.getBoundingClientRect() : { top: 0 };
    return element.getBoundingClientRect().top - top + getScrollOffset(scroller);
  };
  const getEnd = () => (vel.mobile ? content : document.documentElement).scrollHeight;
  if (textarea) {
    scrollToPosition(scroller, vel.mobile ? getEnd() : topOf(textarea) + FIELD - window.innerHeight);
    return;
  }
  const list = comments.commentsList ?? comments.widget;
  const above = ABOVE[vel.mobile ? 'mobile' : 'desktop'];
  const scroll = () => scrollToPosition(scroller, focusComments ? getEnd() : topOf(list) - above);
  if (page.postDetailWrapper) scrollWhileGrowing(page.postDetailWrapper, scroll);
  // Until the page is shown, nothing in it can take the focus.
  if (!comments.widget.isConnected) return;
  // iOS opens its keyboard only for a touch on the field itself.
  comments.showComposeForm(focusComments && !(appEnvironment.isIOS && vel.mobile));
  if (page.scrollToComments && !focusComments) comments.widget.focus({ preventScroll: true });
  page.focusComments = page.scrollToComments = false;
}

let stopScrolling: (() => void) | undefined;

/** Scrolls, and does so again when the post above grows, until its reader does something or is led elsewhere. */
export function scrollWhileGrowing(post: HTMLElement, scroll: () => void): void {
  stopScrolling?.();
  scroll();
  const end = new AbortController();
  const { signal } = end;
  const stop = () => end.abort();
  stopScrolling = stop;
  const observer = new ResizeObserver(() => (post.isConnected ? scroll() : stop()));
  signal.addEventListener('abort', () => observer.disconnect());
  for (const event of ['wheel', 'touchstart', 'pointerdown', 'keydown']) {
    window.addEventListener(event, stop, { capture: true, passive: true, signal });
  }
  setTimeout(stop, ARRIVAL_MS);
  observer.observe(post);
}
