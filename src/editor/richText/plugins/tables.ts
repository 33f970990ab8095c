import type { Plugin } from './Plugin';

const marks = ['data-mce-selected', 'data-mce-first-selected', 'data-mce-last-selected'];

/** Takes the engine's aids for tables away when somebody writes, before they act on what was not meant. */
export const tables: Plugin = ({ editor }) => {
  /** The next Backspace would empty all cells that were selected. */
  const unmarkCells = () => {
    for (const cell of editor.dom.select('td[data-mce-selected], th[data-mce-selected]')) {
      for (const mark of marks) cell.removeAttribute(mark);
    }
  };
  editor.on('input', ({ inputType }) => {
    if (inputType?.startsWith('insert')) unmarkCells();
  });
  editor.on('NewBlock', unmarkCells);

  // Lines by which columns and rows are made wider. They lie where the table was, and a click there would fix all its sizes.
  editor.on('keydown', () => {
    for (const edge of editor.getDoc().querySelectorAll('.ephox-snooker-resizer-bar')) edge.remove();
  });
};
