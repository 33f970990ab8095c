/*
 * Supplies menu entries from the shared store, with useStoreRecord deciding when one must be
 * fetched.
 */
import type { MenuNode } from '../../core/records/menu';
import { AppStore } from '../../core/store/AppStore';
import { cacheMenuItem, selectorMenuItemById } from '../../core/store/menuSlice';
import { trackFetch } from '../../core/tracking/trackFetch';
import { type StoreRecord, useStoreRecord } from './useStoreRecord';

/**
 * Kept outside the hook for a stable identity: a new function per render would make useStoreRecord
 * abort and restart its request.
 */
const fetchMenuNode = (id: string, signal?: AbortSignal) =>
  trackFetch('fetch_menu_item', () => AppStore.dispatch(cacheMenuItem(id, { signal })));

/** The entry of the branch menu with that id. */
export function useMenuNode(id?: string): StoreRecord<MenuNode> {
  return useStoreRecord(fetchMenuNode, selectorMenuItemById, id);
}
