import type { Plugin } from './Plugin';

/** Room between the caret and the window's edge, where buttons may lie over the text. */
const MARGIN = 100;

/** The element that scrolls around the text: a dialog, a phone's page, or the window itself. */
function findScroller(element: HTMLElement | null): Element {
  for (let parent = element; parent; parent = parent.parentElement) {
    const canScroll = /auto|scroll/.test(getComputedStyle(parent).overflowY);
    if (canScroll && parent.scrollHeight > parent.clientHeight) return parent;
  }
  return document.documentElement;
}

/** Keeps the caret in view, below the toolbar. The text's frame is as high as its text, so the page around it scrolls. */
export const revealCaret: Plugin = ({ editor }) => {
  const reveal = () => {
    const container = editor.getContainer();
    const frame = editor.getContentAreaContainer().getBoundingClientRect().top;
    const range = editor.selection.getRng();
    const [line = editor.selection.getNode().getBoundingClientRect()] = range.getClientRects();
    const toolbar = container.querySelector('.tox-editor-header')?.getBoundingClientRect().bottom ?? 0;
    const height = window.visualViewport?.height ?? window.innerHeight;
    const above = toolbar + 8 - (frame + line.top);
    const below = frame + line.bottom - (height - MARGIN);
    if (above > 0) findScroller(container).scrollTop -= above;
    else if (below > 0) findScroller(container).scrollTop += below;
  };
  editor.on('keyup', ({ key }) => {
    if (!['Shift', 'Control', 'Alt', 'Meta'].includes(key)) reveal();
  });
  editor.on('ScrollIntoView', (event) => {
    event.preventDefault();
    reveal();
  });
};
