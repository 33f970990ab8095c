import { a11yUtil } from '../../core/a11y/a11yUtil';

/** Gives keyboard and screen reader either the open sidebar or the page that lies aside. */
export function giveToAssistance(
  sidebar: HTMLElement,
  page: HTMLElement | null | undefined,
  isOpen: boolean,
): void {
  const [shown, hidden] = isOpen ? [sidebar, page] : [page, sidebar];
  if (shown) a11yUtil.showToScreenreader(shown);
  if (hidden) a11yUtil.hideFromScreenreader(hidden);
  sidebar.inert = !isOpen;
  if (page) page.inert = isOpen;
}
