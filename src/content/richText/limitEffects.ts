/** So deep may columns and filters lie in one another; each further level doubles what a browser has to do. */
const DEEPEST = 3;

const mayHaveEffects = '[style*="column" i], [style*="filter" i], [filter], style';

/**
 * Keeps columns and filters in a text from freezing the window: those too deep in one another go, and columns take the
 * height that they need, for a low one would make thousands beside each other.
 */
export function limitEffects(text: HTMLElement): void {
  if (!text.querySelector(mayHaveEffects)) return;
  const depths = new Map<Element, number>();
  const changes: Record<string, string>[] = [];
  const elements = [...text.querySelectorAll<HTMLElement>('*')];
  for (const [index, element] of elements.entries()) {
    const { columnCount, columnWidth, filter, backdropFilter = 'none' } = getComputedStyle(element);
    const hasColumns = columnCount !== 'auto' || columnWidth !== 'auto';
    const isLayer = hasColumns || filter !== 'none' || backdropFilter !== 'none';
    const depth = (depths.get(element.parentElement as Element) ?? 0) + Number(isLayer);
    depths.set(element, depth);
    if (isLayer && depth > DEEPEST)
      changes[index] = { columns: 'auto', filter: 'none', 'backdrop-filter': 'none' };
    else if (hasColumns) changes[index] = { height: 'auto', 'max-height': 'none' };
  }
  // After all have been read, for each change would let the browser find all styles anew.
  changes.forEach((change, index) => {
    for (const [name, value] of Object.entries(change))
      elements[index].style.setProperty(name, value, 'important');
  });
}
