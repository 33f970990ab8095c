import { a11yUtil } from '../../core/a11y/a11yUtil';

/** Gives keyboard and screen reader either the open sidebar or what lies aside then: the page and its toolbar. */
export function giveToAssistance(
  sidebar: HTMLElement,
  aside: (HTMLElement | null | undefined)[],
  isOpen: boolean,
): void {
  for (const element of [sidebar, ...aside]) {
    if (!element) continue;
    element.inert = isOpen !== (element === sidebar);
    if (element.inert) a11yUtil.hideFromScreenreader(element);
    else a11yUtil.showToScreenreader(element);
  }
}
