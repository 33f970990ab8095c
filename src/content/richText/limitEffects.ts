/** So deep may columns and filters lie in one another; each further level doubles what a browser has to do. */
const DEEPEST = 3;

const styled = '[style*="column" i], [style*="filter" i], [filter]';
const isEffect = /[\s{](?:columns|column-count|column-width|filter|backdrop-filter):/;

const hasEffects = ({ sheet }: HTMLStyleElement) =>
  [...(sheet?.cssRules ?? [])].some(({ cssText }) => isEffect.test(cssText));

/** Whether an element has columns, and whether it has them or a filter. */
function readEffects(element: Element): { hasColumns: boolean; isLayer: boolean } {
  const { columnCount, columnWidth, filter, backdropFilter = 'none' } = getComputedStyle(element);
  const hasColumns = columnCount !== 'auto' || columnWidth !== 'auto';
  return { hasColumns, isLayer: hasColumns || filter !== 'none' || backdropFilter !== 'none' };
}

/** How many of the elements around a part of the text have effects. */
function countAround(part: Element, text: Element): number {
  let count = 0;
  for (let parent = part; parent !== text && parent.parentElement; ) {
    parent = parent.parentElement;
    if (readEffects(parent).isLayer) count++;
  }
  return count;
}

/**
 * Keeps columns and filters in a part of a text from freezing the window: those too deep in one another go, and columns take
 * the height that they need, for a low box would make thousands beside each other.
 */
export function limitEffects(text: HTMLElement, part = text): void {
  // Most texts have none, and to ask for the styles of all elements takes its time.
  const isConcerned = part.querySelector(styled) || [...text.querySelectorAll('style')].some(hasEffects);
  if (!isConcerned) return;
  const depths = new Map([[part as Element, countAround(part, text)]]);
  const changes: Record<string, string>[] = [];
  const elements = [...part.querySelectorAll<HTMLElement>('*')];
  for (const [index, element] of elements.entries()) {
    const { hasColumns, isLayer } = readEffects(element);
    const depth = (depths.get(element.parentElement as Element) ?? 0) + Number(isLayer);
    depths.set(element, depth);
    if (isLayer && depth > DEEPEST)
      changes[index] = { columns: 'auto', filter: 'none', 'backdrop-filter': 'none' };
    else if (hasColumns) {
      // A height of its own also keeps boxes around it from stretching or squeezing it.
      const free = {
        height: 'max-content',
        'max-height': 'none',
        'aspect-ratio': 'auto',
        'column-height': 'auto',
      };
      const { height } = element.style;
      changes[index] = height ? { ...free, 'min-height': height } : free;
    }
  }
  // After all have been read, for each change would let the browser find all styles anew.
  changes.forEach((change, index) => {
    for (const [name, value] of Object.entries(change))
      elements[index].style.setProperty(name, value, 'important');
  });
}
