import type { Editor } from 'hugerte';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { findArea, readWordsBeside } from '../text/places';
import { hasParagraphs } from './tidyAreas';

/** What words can stand in, one around the other. Pieces of this client have classes, and widgets their name. */
const frames =
  ':is(p, div, article, section, main, aside, header, footer, address, h1, h2, h3, h4, h5, h6, ul, ol, li, blockquote)' +
  ':not([class], [data-widget-src])';
/** Lines that stay what they are where nothing else is written. */
const ownLines = 'h1, h2, h3, h4, h5, h6, li, blockquote, [style], [id]';
/** What doesn't stand in the middle of a sentence, or in a title. */
const blocks = `${frames}, div, table, pre, img, figure, iframe, video, hr, br, style`;

export const hasLines = (text: Element) => Boolean(text.querySelector(blocks));

const isFilled = (node: Node) =>
  Boolean(node.textContent?.trim()) || (node.nodeType === Node.ELEMENT_NODE && node.nodeName !== 'BR');

/** Takes away the lines in which the copied text began or ended, but of which nothing was marked. */
export function dropEmptyEnds(pasted: Element): void {
  for (const side of ['firstElementChild', 'lastElementChild'] as const) {
    let end = pasted;
    while (end[side]) end = end[side];
    if (end.matches('p:empty, h1:empty, h2:empty, h3:empty, h4:empty, h5:empty, h6:empty')) end.remove();
  }
}

/** The element around the words, if all that is pasted is one line. */
function findOnlyLine(pasted: Element): Element | undefined {
  let line = pasted;
  while (true) {
    const [only, ...more] = [...line.childNodes].filter(isFilled) as Element[];
    if (more.length || !only?.matches?.(frames)) break;
    line = only;
  }
  // Mails end each line with a break.
  if (line.textContent?.trim() && line.lastChild?.nodeName === 'BR') line.lastChild.remove();
  return line === pasted || hasLines(line) ? undefined : line;
}

/** Whether the caret stands where only a line of words can be. */
export function isInTitle(editor: Editor): boolean {
  const area = findArea(editor, editor.selection.getStart());
  return area !== editor.getBody() && !hasParagraphs(area);
}

/** The element whose words come into the line of the caret, where what is pasted would tear it apart otherwise. */
export function takeWords(editor: Editor, pasted: Element): Element | undefined {
  const line = findOnlyLine(pasted);
  if (!line?.closest(ownLines) || isInTitle(editor)) return line;
  const { before, after } = readWordsBeside(editor);
  const isNewEntry = line.matches('li') && editor.selection.getStart().closest('li');
  return before || after || isNewEntry ? line : undefined;
}

/** Which ends of a text without lines of its own are blanks. */
export function findBlankEnds(editor: Editor, text: Element): { before: boolean; after: boolean } {
  const isWords = ![...text.querySelectorAll('*')].some((element) => editor.dom.isBlock(element));
  const words = isWords ? text.textContent : '';
  return { before: /^[ \u00a0]/.test(words ?? ''), after: /[ \u00a0]$/.test(words ?? '') };
}

/** Gives a text these blanks back, which the engine takes away: words would grow together without them. */
export function keepBlankEnds(markup: string, { before, after }: ReturnType<typeof findBlankEnds>): string {
  if (!before && !after) return markup;
  const text = parseMarkup(markup);
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT);
  const first = walker.nextNode() as Text | null;
  if (!first) return before ? `${markup} ` : markup;
  if (before) first.data = first.data.replace(/^[ \u00a0]?/, ' ');
  let last = first;
  while (walker.nextNode()) last = walker.currentNode as Text;
  if (after) last.data = last.data.replace(/[ \u00a0]?$/, ' ');
  return text.innerHTML;
}
