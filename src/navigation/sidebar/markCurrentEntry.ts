/*
 * Finds the sidebar's entry for a page in two steps: first by an attribute and value derived from
 * the kind of page, then by address if that finds nothing. Old marks are removed before the
 * search, so a page without an entry leaves the sidebar unmarked.
 */
import type { PageObject } from '../../core/navigation/PageObject';

type ShownPage = Omit<PageObject, 'show'>;

/** Marks the entry of the page that is shown and, if that is a channel, the news page above it; returns the entry. */
export function markCurrentEntry(
  sidebar: Element,
  page: ShownPage,
  targetURL?: string,
): HTMLElement | undefined {
  for (const marked of sidebar.querySelectorAll('.selected, .channel-selected')) {
    marked.classList.remove('selected', 'channel-selected');
    marked.removeAttribute('aria-current');
  }
  const entries = [...sidebar.querySelectorAll<HTMLElement>('a.item')];
  // A missing or empty value finds nothing, rather than an entry whose attribute is empty.
  const find = (attribute: string, value?: string) =>
    value ? entries.find((entry) => entry.getAttribute(attribute) === value) : undefined;
  // The given address goes before the page's own, of which the first counts if there are several.
  const current = find(...getKey(page)) ?? find('href', targetURL ?? [page.url].flat()[0]);
  current?.classList.add('selected');
  current?.setAttribute('aria-current', 'page');
  const channels = current?.closest('.channel-list.visible-when-selected');
  channels?.previousElementSibling?.classList.add('channel-selected');
  return current;
}

/** The attribute that tells the page's entry, and its value. */
function getKey(page: ShownPage): [attribute: string, value?: string] {
  const { id, menuItemID, installationID, channelID, initialOffset } = page;
  switch (id) {
    case 'menuPage':
      return ['data-page-id', `menu-${menuItemID}`];
    case 'feed':
      return ['data-page-id', `news-${menuItemID}`];
    case 'archive':
      // Only the channel's newest posts belong to its entry. Channel "c" gives "item-c" at offset
      // 0, but "archive" at offset 15.
      return ['data-page-id', initialOffset === 0 ? `item-${channelID}` : id];
    case 'network':
    case 'plugin':
    case 'staticPage':
    case 'chat':
      return menuItemID
        ? ['data-page-id', `item-${menuItemID}`]
        : ['data-installation-id', installationID || channelID];
    default:
      return ['data-page-id', id];
  }
}
