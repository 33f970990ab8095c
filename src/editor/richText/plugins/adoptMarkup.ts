import { domUtil } from '../../../core/dom/domUtil';
import { parseMarkup } from '../../../core/dom/parseMarkup';

/** Also the conditions that word processors write. */
const comments = /<!(?:--[\s\S]*?--|\[[^>]*\])>/g;

const isBold = (weight: string) => weight === 'bold' || Number(weight) >= 600;

/** Word processors write lists as paragraphs with a level, which begin with a sign or number. */
function makeLists(pasted: HTMLElement): void {
  let open: HTMLElement[] = [];
  for (const line of pasted.querySelectorAll('p[style*="mso-list:"]')) {
    const level = Number(/mso-list:[^;]*level(\d)/.exec(line.getAttribute('style') ?? '')?.[1] ?? 1);
    const mark = line.querySelector('[style*="mso-list:Ignore"]');
    const name = /^\w+[.)]/.test(mark?.textContent?.trim() ?? '') ? 'ol' : 'ul';
    mark?.remove();
    open = line.previousElementSibling === open[0] ? open.slice(0, level) : [];
    if (open.length < level) {
      const list = domUtil.createEl(name);
      const above = open.at(-1)?.lastElementChild;
      if (above) above.append(list);
      else line.before(list);
      open.push(list);
    }
    const entry = domUtil.createEl('li', null, null, null, open.at(-1));
    entry.append(...line.childNodes);
    line.remove();
  }
}

function emphasize(element: Element, name: 'strong' | 'em'): void {
  const inner = domUtil.createEl(name);
  inner.append(...element.childNodes);
  element.append(inner);
}

/** Text from elsewhere, which keeps its structure and emphasis and looks like the text around it otherwise. */
export function adoptMarkup(markup: string): HTMLElement {
  const pasted = parseMarkup(markup.replace(comments, ''));
  makeLists(pasted);
  for (const element of pasted.querySelectorAll<HTMLElement>('[style]')) {
    const { fontWeight, fontStyle } = element.style;
    element.removeAttribute('style');
    if (element.localName === 'span') {
      if (isBold(fontWeight)) emphasize(element, 'strong');
      if (fontStyle === 'italic') emphasize(element, 'em');
    } else if (element.matches('b, strong') && fontWeight && !isBold(fontWeight)) {
      element.replaceWith(...element.childNodes);
    }
  }
  for (const element of pasted.querySelectorAll('[class^="Mso"]')) element.removeAttribute('class');
  for (const plain of pasted.querySelectorAll('span:not([class], [id])'))
    plain.replaceWith(...plain.childNodes);
  return pasted;
}
