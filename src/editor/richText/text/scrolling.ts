import type { Editor } from 'hugerte';

/** Room above the window's lower edge, where buttons may lie over the text. */
const MARGIN = 100;

/** The element that scrolls around the text: a dialog, a phone's page, or the window itself. */
function findScroller(element: HTMLElement | null): Element {
  for (let parent = element; parent; parent = parent.parentElement) {
    const canScroll = /auto|scroll/.test(getComputedStyle(parent).overflowY);
    if (canScroll && parent.scrollHeight > parent.clientHeight) return parent;
  }
  return document.documentElement;
}

/** How much of the window the toolbar covers, below which the text scrolls. */
export function computeToolbarHeight(place: ParentNode = document): number {
  return place.querySelector('.tox-editor-header')?.getBoundingClientRect().bottom ?? 0;
}

/** The text's frame is as high as its text, so the page around it scrolls. */
function reveal(frame: HTMLElement, box: Pick<DOMRect, 'top' | 'bottom'>, force: boolean): void {
  const start = frame.getBoundingClientRect().top;
  const toolbar = computeToolbarHeight(frame.closest('.tox') ?? document);
  const height = window.visualViewport?.height ?? window.innerHeight;
  const above = toolbar + 8 - (start + box.top);
  const below = start + box.bottom - (height - MARGIN);
  const scroller = findScroller(frame);
  if (above > 0) scroller.scrollTop -= above;
  else if (below > 0) scroller.scrollTop += force ? -above : Math.min(below, -above);
}

/** Brings an element of the text into view; by force right below the toolbar if it was further down. */
export function scrollToNode(frame: HTMLElement, node?: Element | null, force = false): void {
  // Beside a block, the caret stands in a placeholder that has no place of its own.
  const side = node?.getAttribute('data-mce-caret');
  const block = side === 'before' ? node?.nextElementSibling : node?.previousElementSibling;
  const shown = side ? block : node;
  if (shown && shown.localName !== 'body') reveal(frame, shown.getBoundingClientRect(), force);
}

/** The same for the caret, whose paragraph may be higher than the window. */
export function scrollToSelection(editor: Editor, force = false): void {
  const frame = editor.getContentAreaContainer();
  const [line] = editor.selection.getRng().getClientRects();
  if (line) reveal(frame, line, force);
  else scrollToNode(frame, editor.selection.getNode(), force);
}
