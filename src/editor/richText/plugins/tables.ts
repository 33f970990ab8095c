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

  // By these lines, columns and rows are made wider. They stay where the table was, and a click there would fix all its
  // sizes. The engine draws them anew when the pointer comes over another cell.
  const edges = '.ephox-snooker-resizer-bar';
  editor.on('keydown', () => {
    for (const edge of editor.getDoc().querySelectorAll(edges)) edge.remove();
  });
  editor.on('mousemove', ({ target }) => {
    if (editor.getDoc().querySelector(edges)) return;
    (target as Element).closest('td, th')?.dispatchEvent(new MouseEvent('mouseover', { bubbles: true }));
  });
};
