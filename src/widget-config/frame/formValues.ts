import type { WidgetValues } from '../../content/widgets/WidgetConfig';
import { type CommonSettings, fromCommonSettings, toCommonSettings } from './commonSettings';
import type { WidgetDialog } from './WidgetDialog';

/** All fields of a dialog, as they are when it opens. */
export function toFormValues(dialog: WidgetDialog, values: WidgetValues | undefined, wrapperMarkup = '') {
  return { ...toCommonSettings(values), ...dialog.toForm(values, wrapperMarkup) };
}

/** The values to store for these fields. What the dialog doesn't know stays as it was. */
export function fromFormValues(dialog: WidgetDialog, form: CommonSettings, values: WidgetValues | undefined) {
  return { ...values, ...fromCommonSettings(form, values), ...dialog.fromForm(form, values) };
}
