import { parseMarkup } from '../../core/dom/parseMarkup';

/** Puts each table into a box of its own, in which a wide one scrolls. */
export function renderTableWrapper(markup: string): string {
  if (!/<table/i.test(markup)) return markup;
  const body = parseMarkup(markup);
  for (const table of body.querySelectorAll('table:not(table table)')) {
    const box = body.ownerDocument.createElement('div');
    box.className = 'table-wrap';
    // A finger that moves it doesn't move the page.
    box.setAttribute('data-snap-ignore', 'true');
    // Not every browser scrolls by keyboard what can't have the focus.
    box.tabIndex = 0;
    table.replaceWith(box);
    box.append(table);
  }
  return body.innerHTML;
}
