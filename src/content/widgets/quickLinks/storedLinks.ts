import { parseMarkup } from '../../../core/dom/parseMarkup';
import { randomText } from '../../../core/util/randomText';
import { isMigratingWidgets } from '../settings/hasCurrentDesign';

/*
 * Links are stored as a plain list, which older editors wrote in other ways, too:
 *
 *     <ul><li><span class="icon vel-icon">h</span><a href="…" title="Canteen">Canteen</a></li></ul>
 */

export interface QuickLink {
  id: string;
  title: string;
  link: string;
  /** A character of the icon font. */
  icon?: string;
  /** The list item that it was read from; there is none for a new link. */
  originalLinkCode?: string;
}

const findIcon = (item: Element) => item.querySelector('span.icon');

/** The links of a placeholder. Lists within its list are part of their item. */
export function readLinks(markup: string): QuickLink[] {
  const items = parseMarkup(markup).querySelector('ul')?.children ?? [];
  return [...items].map((item) => {
    const anchor = item.querySelector('a');
    return {
      id: randomText(21),
      title: anchor?.textContent?.trim() ?? '',
      link: anchor?.getAttribute('href') ?? '',
      icon: findIcon(item)?.textContent?.trim(),
      originalLinkCode: item.outerHTML,
    };
  });
}

/** The list item to store for a link; what an older one holds besides stays. */
export function writeLink({ title, link, icon, originalLinkCode }: QuickLink): string {
  const body = parseMarkup(originalLinkCode ?? '<li><a></a></li>');
  const item = body.firstElementChild as Element;
  const anchor = item.querySelector('a') ?? item.appendChild(body.ownerDocument.createElement('a'));
  anchor.removeAttribute('data-mce-href');
  anchor.setAttribute('href', link);
  // An unchanged title keeps its formatting.
  if (anchor.textContent?.trim() !== title) {
    anchor.textContent = title;
    if (!isMigratingWidgets()) anchor.title = title;
  }
  const sign = findIcon(item) ?? body.ownerDocument.createElement('span');
  if (!icon) {
    sign.remove();
  } else if (sign.textContent?.trim() !== icon) {
    sign.classList.add('icon', 'vel-icon');
    sign.textContent = icon;
    if (!sign.parentNode) anchor.before(sign);
  }
  return item.outerHTML;
}
