import { flushSync } from 'react-dom';
import { scrollBy } from '../../toolkit/links/scrolling';
import { findScrollArea } from '../../toolkit/lists/EndlessScrolling';
import { scrollWhileGrowing } from './scrollToComments';

const pieces = 'h1, h2, h3, h4, h5, h6, p, li, tr';
/** So much of the window the client's header may cover. */
const HEADER = 100;

const getTop = (element: Element) => element.getBoundingClientRect().top;

const describe = (element: Element) => ({
  element,
  words: element.textContent?.trim(),
  top: getTop(element),
});

/** The smallest pieces of a post that have words. */
const readPieces = (post: Element) =>
  [...post.querySelectorAll(pieces)]
    .filter((element) => !element.querySelector(pieces))
    .map(describe)
    .filter(({ words }) => words);

/** Notes which words of a post its reader has before their eyes; the returned function brings them back there. */
function notePlace(post: HTMLElement): () => void {
  const scroller = findScrollArea(post);
  if (scroller.scrollTop === 0) return () => {};
  const { bottom } = post.getBoundingClientRect();
  // Whoever writes a comment looks at that.
  const field = [...scroller.querySelectorAll('textarea:focus')].map(describe);
  const seen = [...field, ...readPieces(post).filter(({ top }) => top > HEADER)];
  const keep = (getShift: () => number) => scrollWhileGrowing(post, () => scrollBy(scroller, getShift()));
  return () => {
    const find = ({ element, words }: (typeof seen)[number], pieces = readPieces(post)) => {
      if (element.isConnected) return element;
      const [same, another] = pieces.filter((piece) => piece.words === words);
      return another ? undefined : same?.element;
    };
    const now = readPieces(post);
    const kept = seen.find((piece) => find(piece, now));
    if (kept) {
      // To be found each time, for widgets put their words into other elements once they are drawn.
      const getShift = () => {
        const element = find(kept);
        return element ? getTop(element) - kept.top : 0;
      };
      if (!kept.element.isConnected || getShift() !== 0) keep(getShift);
      return;
    }
    // Who has read on to the comments stays there.
    const getShift = () => post.getBoundingClientRect().bottom - bottom;
    if (seen.length === 0 && getShift() !== 0) keep(getShift);
  };
}

/** Notes which panels of a post are open; the returned function opens them again in a new text, once they are drawn. */
function noteOpenPanels(post: HTMLElement): () => void {
  const panels = '.accordion-panel button[aria-expanded]';
  const isOpen = (button: Element) => button.getAttribute('aria-expanded') === 'true';
  const opened = new Set(
    [...post.querySelectorAll(panels)].filter(isOpen).map((button) => button.textContent),
  );
  return () => {
    const open = () => {
      for (const button of post.querySelectorAll<HTMLElement>(panels))
        if (opened.delete(button.textContent) && !isOpen(button)) button.click();
      if (opened.size === 0) observer.disconnect();
    };
    const observer = new MutationObserver(open);
    observer.observe(post, { childList: true, subtree: true });
    open();
  };
}

function findShown(postID: string): HTMLElement | null | undefined {
  const shown = [...document.querySelectorAll<HTMLElement>('.feed-post-detail')];
  const post = shown.findLast(({ dataset }) => dataset.postId === postID);
  // What is around it stays when classic pages draw the post anew.
  return post?.parentElement?.closest<HTMLElement>('.fullscreen-preview-wrapper');
}

/** Changes a post that may be open; whoever reads it goes on where they are, even if all of its text is another. */
export function keepReadersPlace<Result>(postID: string, change: () => Result): Result {
  const post = findShown(postID);
  const returns = post && [notePlace(post), noteOpenPanels(post)];
  const result = flushSync(change);
  for (const goBack of returns ?? []) goBack();
  return result;
}

/** Waits with a change of a post for whoever watches a film in it, which a new text would end. */
export function whenFilmEnds(postID: string, change: () => void): void {
  const films = [...(findShown(postID)?.querySelectorAll('video') ?? [])];
  const watched = films.find(({ currentTime, ended, loop }) => currentTime > 0 && !ended && !loop);
  if (watched) watched.addEventListener('ended', change, { once: true });
  else change();
}
