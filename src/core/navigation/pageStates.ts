import { vel } from '../root/vel';
import { isClient } from '../session/area';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';

/** A page, an installation or a menu item, whose settings change how its page looks. */
export interface PageLook {
  config?: { wideMode?: boolean; showPageBackground?: boolean } | null;
}

export interface PageLookOptions {
  forceStateWideMode?: boolean;
  forceStateShowBackground?: boolean;
  /** On mobile the page's element carries the classes. */
  pageEl?: HTMLElement | null;
}

/** Applies the wide mode and the page background of a page, an installation or a menu item. */
export function togglePageStates(
  nav: NavigationState,
  look?: PageLook | null,
  options: PageLookOptions = {},
  forceDefaults = false,
): void {
  const target = (vel.mobile && options.pageEl) || nav.docRootEl;
  const config = look?.config;
  const isWide = forceDefaults ? false : (options.forceStateWideMode ?? config?.wideMode === true);
  const hasBackground =
    forceDefaults || (options.forceStateShowBackground ?? (!config || config.showPageBackground === true));
  if (!(vel.mobile && vel.compact)) target.classList.toggle('wide-mode', isWide);
  target.classList.toggle('without-page-background', !hasBackground);
}

/** Marks the document while a page with a draft banner is shown outside the client area. */
export function adjustBannerClass(nav: NavigationState, page?: PageObject): void {
  if (page && !isClient()) {
    nav.docRootEl.classList.toggle('has-banner', Boolean(page.hasDraftBanner));
  }
}
