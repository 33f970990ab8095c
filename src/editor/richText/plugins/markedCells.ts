import type { Plugin } from './Plugin';

const marks = ['data-mce-selected', 'data-mce-first-selected', 'data-mce-last-selected'];

/** Ends the selection of several cells when somebody writes in one: the next Backspace would empty them all. */
export const markedCells: Plugin = ({ editor }) => {
  const clear = () => {
    for (const cell of editor.dom.select('td[data-mce-selected], th[data-mce-selected]')) {
      for (const mark of marks) cell.removeAttribute(mark);
    }
  };
  editor.on('input', ({ inputType }) => {
    if (inputType?.startsWith('insert')) clear();
  });
  editor.on('NewBlock', clear);
};
