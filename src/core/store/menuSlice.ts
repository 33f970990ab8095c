import type { MenuNode } from '../records/menu';
import { menuApi } from '../requests/clients/MenuApi';
import { type RecordMap, stored, withRecords } from './stored';

export const MenuActionTypes = {
  DROPDOWN_UNDERLAY_VISIBILITY_SET: 'DROPDOWN_UNDERLAY_VISIBILITY_SET',
  MENU_ITEMS_FLUSH: 'MENU_ITEMS_FLUSH',
  MENU_ITEMS_UPDATE_CACHE: 'MENU_ITEMS_UPDATE_CACHE',
  MENU_ITEMS_UPDATE_CACHE_BULK: 'MENU_ITEMS_UPDATE_CACHE_BULK',
} as const;

/** Shows or hides what lies between the open mega menu and the page. */
export const setDropdownUnderlayVisibility = (value: boolean) => ({
  type: MenuActionTypes.DROPDOWN_UNDERLAY_VISIBILITY_SET,
  payload: { value },
});

/** Forgets all menu nodes. */
export const flush = () => ({ type: MenuActionTypes.MENU_ITEMS_FLUSH });

/** Keeps many menu nodes at once. */
export const cacheAll = (items: readonly MenuNode[]) => ({
  type: MenuActionTypes.MENU_ITEMS_UPDATE_CACHE_BULK,
  items,
});

export type MenuAction =
  | ReturnType<typeof setDropdownUnderlayVisibility | typeof flush | typeof cacheAll>
  | { type: typeof MenuActionTypes.MENU_ITEMS_UPDATE_CACHE; item: MenuNode };

/** Loads the menu node of that id, keeps it and hands it back. */
export function cacheMenuItem(id: string, options?: { signal?: AbortSignal }) {
  return async (dispatch: (action: MenuAction) => unknown): Promise<MenuNode> => {
    const item = await menuApi.getMenuItem(id, options);
    dispatch({ type: MenuActionTypes.MENU_ITEMS_UPDATE_CACHE, item });
    return item;
  };
}

export interface MenuSlice {
  dropdownUnderlayVisibility: boolean;
  items: RecordMap<MenuNode>;
}

/** Applies what happened to the menu. */
export function menuReducer(
  slice: MenuSlice = { dropdownUnderlayVisibility: false, items: {} },
  action: MenuAction,
): MenuSlice {
  switch (action.type) {
    case MenuActionTypes.DROPDOWN_UNDERLAY_VISIBILITY_SET:
      return { ...slice, dropdownUnderlayVisibility: action.payload.value };
    case MenuActionTypes.MENU_ITEMS_UPDATE_CACHE:
      return { ...slice, items: withRecords(slice.items, [action.item]) };
    case MenuActionTypes.MENU_ITEMS_UPDATE_CACHE_BULK:
      return { ...slice, items: withRecords(slice.items, action.items) };
    case MenuActionTypes.MENU_ITEMS_FLUSH:
      return { ...slice, items: {} };
    default:
      return slice;
  }
}

type State = { menu: MenuSlice };

/** All menu nodes by their ids. */
export function selectorMenuItem(state: State): RecordMap<MenuNode> {
  return state.menu.items;
}

/** The menu node of that id, if the store has it. */
export function selectorMenuItemById(state: State, id?: string | null): MenuNode | undefined {
  return stored(state.menu.items, id);
}
