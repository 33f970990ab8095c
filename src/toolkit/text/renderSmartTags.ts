import { element } from '../../core/dom/element';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { sanitize } from '../../core/dom/sanitize';
import { i18n } from '../../core/texts/i18n';
import { type Described, describeFile, renderAttachment, renderVideo } from './smartTags';
import './attachments.css';

const smartTag = /\[(?:attachment|video)[\s\u00a0][^\]\n]*\]/g;

/** Shows markup in the target, with its "[attachment …]" and "[video …]" as links and players, and lists these below. */
export function renderSmartTags(
  markup: string | null | undefined,
  target: HTMLElement | null | undefined,
  noList = false,
): void {
  if (!markup || !target) return;
  const body = parseMarkup(markup);
  const found = expandTags(body);
  target.innerHTML = sanitize(body.innerHTML, 'basic');
  if (found.length === 0 || noList) return;
  const plugins = [...target.querySelectorAll('.attachment.plugin')].map(describePlugin);
  target.append(createList([...found, ...plugins]));
}

/** Replaces the tags in texts alone, so that one in an attribute can't break out of it. */
function expandTags(body: HTMLElement): Described[] {
  const document = body.ownerDocument;
  const walker = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const texts: Text[] = [];
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  const found: Described[] = [];
  for (const text of texts) {
    const pieces: (string | Node)[] = [];
    let end = 0;
    for (const match of text.data.matchAll(smartTag)) {
      const render = match[0].startsWith('[video') ? renderVideo : renderAttachment;
      const result = render(match[0], document);
      if (!result) continue;
      pieces.push(text.data.slice(end, match.index), ...result.nodes);
      end = match.index + match[0].length;
      found.push(result);
    }
    if (end > 0) text.replaceWith(...pieces, text.data.slice(end));
  }
  return found;
}

function describePlugin(link: Element): Described {
  const [title = '', type, size] = ['.title', '.type', '.size'].map(
    (part) => link.querySelector(part)?.textContent ?? undefined,
  );
  return { href: link.getAttribute('href') ?? '', label: describeFile(title, type, size) };
}

function createList(entries: Described[]): HTMLElement {
  const items = entries.map(({ href, label }) =>
    element('li', '', [element('a', 'item clickable', [label], { href, target: '_blank' })]),
  );
  return element('div', 'attachments', [
    element('h2', 'with-separator', [element('span', '', [i18n.get('post.attachments')])]),
    element('ol', '', items),
  ]);
}
