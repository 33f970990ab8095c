import { useMemo } from 'react';
import { useMenuNode } from '../../shell/routed/useMenuNode';
import type { StoreRecord } from '../../shell/routed/useStoreRecord';
import { MenuItem } from './MenuItem';

/** The menu item of that id with its texts in the user's language. */
export function useMenuItemModel(id?: string): StoreRecord<MenuItem> {
  const { result: node, ...others } = useMenuNode(id);
  const result = useMemo(() => node && MenuItem.fromResponseItem(node), [node]);
  return { ...others, result };
}
