import type { PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';

interface ViewCache {
  getView(pageID: string, menuItemID: string): PageObject | null;
}

/** The page object that an earlier visit of the menu item left in the cache. */
export function keptView(pageID: string, menuItemID = ''): PageObject | null | undefined {
  return (vel as { cacheMgr?: ViewCache }).cacheMgr?.getView(pageID, menuItemID);
}
