import { domUtil } from '../../../core/dom/domUtil';

export interface SearchOptions {
  /** What is not searched. */
  ignoreSelector?: string;
}

/** Finds the term as plain text, in small letters or capitals. Its words may stand on two lines of the markup. */
function toExpression(term: string): RegExp {
  return new RegExp(term.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&').replace(/\s+/g, '\\s+'), 'giu');
}

/** The places of the term in the texts below the root, text by text. */
function findMatches(root: Node, term: string, { ignoreSelector }: SearchOptions) {
  const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT, (node) => {
    if (node instanceof Text) return NodeFilter.FILTER_ACCEPT;
    const isIgnored = ignoreSelector && (node as Element).matches(ignoreSelector);
    return isIgnored ? NodeFilter.FILTER_REJECT : NodeFilter.FILTER_SKIP;
  });
  const found: { node: Text; matches: RegExpExecArray[] }[] = [];
  while (texts.nextNode()) {
    const node = texts.currentNode as Text;
    const matches = [...node.data.matchAll(toExpression(term))];
    if (matches.length) found.push({ node, matches });
  }
  return found;
}

/** How often the term stands below the root. */
export function countMatches(root: Node | null, term: string, options: SearchOptions = {}): number {
  if (!root || !term) return 0;
  return findMatches(root, term, options).reduce((total, { matches }) => total + matches.length, 0);
}

/**
 * Marks the term wherever it stands below the root. The texts may belong to components, which go on writing into their
 * own nodes: each of these stays where it was, emptied, and the marked text follows it.
 */
export function markMatches(root: Node, term: string, options: SearchOptions & { markClassName: string }) {
  const marks: HTMLElement[] = [];
  const marked: { node: Text; text: string; shown: Node[] }[] = [];
  for (const { node, matches } of findMatches(root, term, options)) {
    const text = node.data;
    const shown: Node[] = [];
    let end = 0;
    for (const { 0: match, index } of matches) {
      if (index > end) shown.push(document.createTextNode(text.slice(end, index)));
      const mark = domUtil.createEl('mark', options.markClassName);
      mark.textContent = match;
      shown.push(mark);
      marks.push(mark);
      end = index + match.length;
    }
    if (end < text.length) shown.push(document.createTextNode(text.slice(end)));
    node.after(...shown);
    node.data = '';
    marked.push({ node, text, shown });
  }
  const unmark = () => {
    for (const { node, text, shown } of marked.splice(0)) {
      for (const part of shown) part.parentNode?.removeChild(part);
      // A component has written something new meanwhile.
      if (!node.data) node.data = text;
    }
  };
  return { marks, unmark };
}
