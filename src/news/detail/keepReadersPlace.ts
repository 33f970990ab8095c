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
    const now = readPieces(post);
    for (const { element, words, top } of seen) {
      const [same, another] = element.isConnected
        ? [{ element }]
        : now.filter((piece) => piece.words === words);
      if (!same || another) continue;
      if (same.element !== element || getTop(element) !== top) keep(() => getTop(same.element) - top);
      return;
    }
    // Who has read on to the comments stays there.
    const getShift = () => post.getBoundingClientRect().bottom - bottom;
    if (seen.length === 0 && getShift() !== 0) keep(getShift);
  };
}

/** Changes a post that may be open; whoever reads it goes on where they are, even if all of its text is another. */
export function keepReadersPlace<Result>(postID: string, change: () => Result): Result {
  const shown = [...document.querySelectorAll<HTMLElement>('.feed-post-detail')];
  const post = shown.findLast(({ dataset }) => dataset.postId === postID);
  // What is around it stays when classic pages draw the post anew.
  const frame = post?.parentElement?.closest<HTMLElement>('.fullscreen-preview-wrapper');
  const returnToPlace = frame && notePlace(frame);
  const result = flushSync(change);
  returnToPlace?.();
  return result;
}
