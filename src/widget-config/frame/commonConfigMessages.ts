/*
 * Maps the English sentences that dialogs use as message ids to the keys of their translations. A
 * sentence is looked up by its exact spelling, down to the curly apostrophe in "can’t", so it has
 * to change here and where it is used at once; otherwise the lookup misses and the English id
 * itself is shown. Numbered gaps such as {0} are filled by position.
 */
import type { MessageKeys } from './WidgetDialog';

/**
 * The prefix is added here, so that key('sort.move') gives "widgets.config.common.sort.move".
 */
const key = (name: string) => `widgets.config.common.${name}`;

/** The texts that all dialogs share. */
export const commonConfigMessages: MessageKeys = {
  General: key('general'),
  Title: key('title'),
  'Device visibility': key('device-visibility'),
  'Set on which devices <0/>this widget should be visible.': key('device-visibility.label'),
  'Hint: Set on which devices this widget should be visible.': key('device-visibility.aria-label'),
  Desktop: key('device-visibility.desktop'),
  Mobile: key('device-visibility.mobile'),
  'Visibility in the app': key('group-visibility'),
  'For all users': key('group-visibility.type.all'),
  'For selected groups': key('group-visibility.type.selected'),
  'Search groups...': key('group-visibility.placeholder'),
  'Loading groups...': key('group-visibility.loading'),
  'No groups found.': key('group-visibility.no-options'),
  'Remove group from selection': key('group-visibility.remove-item'),
  'You have to select at least one group': key('group-visibility.errors.min-groups'),
  'Not Available': key('not-available'),
  'This address can’t be used': key('errors.address'),
  'Move entry {0}': key('sort.move'),
  'Remove entry {0}': key('sort.remove'),
  'Press space to lift or drop an entry': key('sort.hint'),
  'Entry {0} is lifted': key('sort.lifted'),
  'Over position {0}': key('sort.over'),
  'Dropped at position {0}': key('sort.dropped'),
  'Entry {0} stays in its place': key('sort.cancelled'),
  True: key('true'),
  False: key('false'),
  Cancel: key('cancel-button'),
  OK: key('ok-button'),
};
