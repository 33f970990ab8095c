import { element } from '../../core/dom/element';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { forGroups, sanitize } from '../../core/dom/sanitize';
import { i18n } from '../../core/texts/i18n';
import {
  type Described,
  describeFile,
  mayHoldSmartTags,
  renderAttachment,
  renderVideo,
  replaceSmartTags,
} from './smartTags';
import './attachments.css';

/** Shows markup in the target, with the files and videos that it names in square brackets. */
export function renderSmartTags(
  markup: string | null | undefined,
  target: HTMLElement | null | undefined,
  noList = false,
): void {
  if (markup && target) target.innerHTML = sanitize(expandSmartTags(markup, noList), 'basic');
}

/**
 * Stored markup with its "[attachment …]" and "[video …]" as links and players, and a list of these below. Everything
 * else stays as it is, so whoever shows the text still has to clean it.
 */
export function expandSmartTags(markup: string, noList = false): string {
  if (!mayHoldSmartTags(markup)) return markup;
  const body = parseMarkup(markup);
  const found: Described[] = [];
  // Everybody sees the list, and not what stands in a part for some groups.
  const isListed = (place: Node) => !place.parentElement?.closest(forGroups);
  replaceSmartTags(body, (tag, place) => {
    const result = (tag.startsWith('[video') ? renderVideo : renderAttachment)(tag, body.ownerDocument);
    if (result && isListed(place)) found.push(result);
    return result?.nodes;
  });
  const plugins = [...body.querySelectorAll('.attachment.plugin')].filter(isListed).map(describePlugin);
  if (found.length > 0 && !noList) body.append(createList([...found, ...plugins]));
  return body.innerHTML;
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
