/*
 * Supplies dialogs with their texts in the user's language. The shared table leads from English
 * message ids to translation keys, createCatalogue joins it with the messages of one dialog and
 * returns the lookup that ConfigFrame hands down by context, and setValidationTexts passes on the
 * general validation messages separately. Both read the translations through i18n at the time of
 * the call, not when the module loads.
 */
import { i18n } from '../../core/texts/i18n';
import { setValidationLocale } from '../../core/texts/setValidationLocale';
import type { MessageKeys } from './WidgetDialog';

/**
 * Only for keys under the common prefix; an entry that shares a text from elsewhere, such as the
 * one for cancelling an upload, gives its full key instead.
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
  'Choose a file': key('file'),
  'Choose files': key('files'),
  sortable: key('sort.sortable'),
  'Move entry {0}': key('sort.move'),
  'Remove entry {0}': key('sort.remove'),
  'Move up': key('sort.up'),
  'Move down': key('sort.down'),
  'Press space to lift or drop an entry': key('sort.hint'),
  'Entry {0} is lifted': key('sort.lifted'),
  'Over position {0}': key('sort.over'),
  'Dropped at position {0}': key('sort.dropped'),
  'Entry {0} stays in its place': key('sort.cancelled'),
  'Color as hexadecimal number': key('color.hex'),
  Red: key('color.red'),
  Green: key('color.green'),
  Blue: key('color.blue'),
  Hue: key('color.hue'),
  Opacity: key('color.opacity'),
  'No color': key('color.none'),
  'Choose what shows of the picture': key('crop'),
  'The image could not be uploaded': key('upload-failed'),
  'Cancel the upload': 'FileUpload.end',
  'Crop image': key('image.crop'),
  'Remove image': key('image.remove'),
  True: key('true'),
  False: key('false'),
  Cancel: key('cancel-button'),
  OK: key('ok-button'),
};

/** Gives the texts of message ids, those of all dialogs and a dialog's own; one that is not listed is its own text. */
export function createCatalogue(ownMessages: MessageKeys = {}) {
  // The dialog's own messages come last, so one with the same id replaces the shared text in that
  // dialog only.
  const messages = { ...commonConfigMessages, ...ownMessages };
  return {
    // The names in values are dropped and only their order counts: { entry: 'Logo', position: 2 }
    // is passed on as ['Logo', 2], for {0} and {1}. The check for own properties keeps an id like
    // "constructor" from matching something that every object inherits.
    translate: (id: string, values: Record<string, unknown> = {}): string =>
      Object.hasOwn(messages, id) ? i18n.get(messages[id], Object.values(values), id) : id,
  };
}

/** Says in the user's language what is wrong with a field; the rules fill in its label and their limits. */
export function setValidationTexts(): void {
  // The texts are fetched once, as plain strings, so the translations have to be there before this
  // call, and a later change of language needs another one.
  setValidationLocale({
    mixed: {
      default: i18n.get('forms.errors.mixed.default'),
      required: i18n.get('forms.errors.mixed.required'),
    },
    number: { min: i18n.get('forms.errors.number.min'), positive: i18n.get('forms.errors.number.positive') },
  });
}
