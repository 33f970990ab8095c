/*
 * Keeps installations by id as one slice of the shared store. Cache actions for one or many
 * records take the same path, on which a stored translation can pass to the record that replaces
 * it. The selector then reads a record back by its id.
 */
import type { Installation } from '../records/installation';
import { SliceActionType } from './SliceActionType';
import { type RecordMap, stored, withRecords } from './stored';
import { keepTranslation } from './translations';

/** Keeps an installation, in place of an earlier copy. */
export const installationCache = (item?: Installation | null) => ({
  type: SliceActionType.INSTALLATION_CACHE,
  item,
});

export type InstallationAction =
  | ReturnType<typeof installationCache>
  | { type: typeof SliceActionType.INSTALLATION_CACHE_BULK; items: readonly Installation[] }
  | { type: typeof SliceActionType.INSTALLATION_FLUSH };

export interface InstallationSlice {
  items: RecordMap<Installation>;
}

/**
 * A new record is stored as the same object unless the known one links to its original and has an
 * equal `updated`; then a copy takes on the translated texts and that link.
 */
const keep = ({ items }: InstallationSlice, added: readonly Installation[]): InstallationSlice => ({
  items: withRecords(
    items,
    added.map((item) => keepTranslation(item, stored(items, item.id))),
  ),
});

/** Applies what happened to the installations. */
export function installationReducer(
  slice: InstallationSlice = { items: {} },
  action: InstallationAction,
): InstallationSlice {
  switch (action.type) {
    case SliceActionType.INSTALLATION_CACHE:
      return action.item ? keep(slice, [action.item]) : slice;
    case SliceActionType.INSTALLATION_CACHE_BULK:
      // Going on with an empty list would still build a new map, and subscribers would see a
      // changed state.
      return action.items.length ? keep(slice, action.items) : slice;
    case SliceActionType.INSTALLATION_FLUSH:
      return { items: {} };
    default:
      return slice;
  }
}

/** The installation of that id, if the store has it. */
export function selectInstallation(
  state: { installation: InstallationSlice },
  id?: string | null,
): Installation | undefined {
  return stored(state.installation.items, id);
}
