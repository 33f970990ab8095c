import type { Plugin } from './Plugin';

const marks = ['data-mce-selected', 'data-mce-first-selected', 'data-mce-last-selected'];

/** Keeps the engine's aids for tables out of the way of those who write, before they act on what was not meant. */
export const tables: Plugin = ({ editor, text }) => {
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

  /** Tab and the arrows pass over cells that have no place for the caret. */
  const findClosed = () => editor.dom.select(':is(td, th):empty').filter((cell) => cell.isContentEditable);
  const open = (cells: Element[]) => {
    for (const cell of cells) cell.innerHTML = '<br data-mce-bogus="1">';
  };
  editor.on('SetContent', () => open(findClosed()));
  // Texts inside widgets come later.
  editor.on('NodeChange', () => {
    const closed = findClosed();
    if (closed.length) text.changeSilently(() => open(closed));
  });

  // The row of tools for tables, where the toolbar has no menu for them.
  const showTools = () => {
    const hasTable = editor.dom.select('table').some((table) => table.isContentEditable);
    editor.getContainer().classList.toggle('with-table', hasTable);
  };
  editor.on('init', () => {
    showTools();
    editor.on('SetContent NodeChange input Undo Redo', showTools);
  });

  // By these lines, columns and rows are made wider. They stay where the table was, and a click there would fix all its
  // sizes. The engine draws them anew when the pointer comes over another cell.
  const edges = '.ephox-snooker-resizer-bar';
  editor.on('keydown', () => {
    for (const edge of editor.getDoc().querySelectorAll(edges)) edge.remove();
  });
  // So would a click on an edge that is there.
  const ignoreClick = () => {
    const [edge] = editor.dom.select<HTMLElement>(`${edges}-dragging`);
    const isDragged = ['left', 'top'].some((side) => {
      const start = edge?.getAttribute(`data-initial-${side}`);
      return start && Math.abs(Number.parseFloat(edge.style.getPropertyValue(side)) - Number(start)) > 2;
    });
    if (!isDragged) for (const name of ['data-column', 'data-row']) edge?.removeAttribute(name);
  };
  // Before the engine, which ends the drag.
  editor.on('init', () => editor.getDoc().addEventListener('mouseup', ignoreClick, true));
  editor.on('mousedown', (event) => {
    // The caret stays where it is.
    if ((event.target as Element).matches(edges)) event.preventDefault();
  });
  editor.on('mousemove', ({ target }) => {
    if (editor.getDoc().querySelector(edges)) return;
    (target as Element).closest('td, th')?.dispatchEvent(new MouseEvent('mouseover', { bubbles: true }));
  });
};
