import { startAddress } from '../environment/startAddress';
import { vel } from '../root/vel';
import { isPrivilegedArea } from '../session/area';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';

/** Puts the page's header into the header container of the desktop layout; only the current page's unless forced. */
export function updatePageHeader(nav: NavigationState, page: PageObject, force = false): void {
  if (startAddress.embedMode || isPrivilegedArea() || vel.mobile) return;
  if (!page.header || (page !== nav.page && !force)) return;
  const shown = nav.pageHeaderContainer.querySelector('.page-header-wrapper, .page-header');
  if (shown) shown.replaceWith(page.header);
  else nav.pageHeaderContainer.prepend(page.header);
}
