import { useEffect, useState } from 'react';
import type { MenuItem } from './MenuItem';
import { menuStore } from './menuStore';

/** Milliseconds between two tries to load entries that didn't come. */
const RETRY_MS = 10_000;

const read = (folderID?: string) =>
  folderID ? menuStore.getSubMenuItems(folderID) : menuStore.getRootMenuItems();
const load = (folderID?: string) =>
  folderID ? menuStore.fetchSubMenuItems(folderID) : menuStore.fetchRootMenuItems();

/** The entries of a folder, or of the menu's top level, once they are loaded. They stay until newer ones are there. */
export function useMenuItems(folderID?: string): MenuItem[] | undefined {
  const [items, setItems] = useState(() => read(folderID));

  useEffect(() => {
    let retry: ReturnType<typeof setTimeout>;
    let attempt = 0;
    const update = async () => {
      clearTimeout(retry);
      attempt += 1;
      const own = attempt;
      try {
        const newest = read(folderID) ?? (await load(folderID));
        if (attempt === own) setItems(newest);
      } catch {
        if (attempt === own) retry = setTimeout(update, RETRY_MS);
      }
    };
    void update();
    const stopListening = menuStore.on('menuChanged', update);
    return () => {
      attempt = 0;
      clearTimeout(retry);
      stopListening();
    };
  }, [folderID]);

  return items;
}
