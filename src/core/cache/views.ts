/*
 * Stores pages in the shared cache under both ids, so "home" and "7" give "home-7".
 */
import type { PageObject } from '../navigation/PageObject';
import { sections } from './sections';

/** Keeps a page for later visits of its menu item. */
export function saveView<Page extends PageObject>(
  pageID?: string | null,
  menuItemID?: string | null,
  page?: Page | null,
): Page | null {
  if (!pageID || !menuItemID || !page) return null;
  sections.views.set(`${pageID}-${menuItemID}`, page);
  return page;
}

export function getView(pageID?: string | null, menuItemID?: string | null): PageObject | null {
  // A missing id ends up in the key as "undefined" or "null".
  return sections.views.get(`${pageID}-${menuItemID}`) ?? null;
}
