import { scrollToSelection } from '../text/scrolling';
import type { Plugin } from './Plugin';

/** Keeps the caret in view, below the toolbar. */
export const revealCaret: Plugin = ({ editor }) => {
  editor.on('keyup', ({ key }) => {
    if (!['Shift', 'Control', 'Alt', 'Meta'].includes(key)) scrollToSelection(editor);
  });
  editor.on('ScrollIntoView', (event) => {
    event.preventDefault();
    scrollToSelection(editor);
  });
};
