import type { ComponentType } from 'react';
import type { ObjectShape } from 'yup';
import type { WidgetValues } from '../../content/widgets/WidgetConfig';
import { type CommonSettings, fromCommonSettings, toCommonSettings } from './commonSettings';

/** The texts of a dialog: message ids, which are English sentences, and the keys under which they are translated. */
export type MessageKeys = Readonly<Record<string, string>>;

/** What a widget is stored from: `ValuesOf<typeof Button>`. */
export type ValuesOf<Widget extends { getCode(values: never): string }> = Parameters<Widget['getCode']>[0];

/** All settings of a widget's own. Each has to be named, since what is left out stays as it is stored. */
type OwnSettings<Values> = {
  [Name in Exclude<keyof Values, keyof WidgetValues>]-?: Values[Name] | undefined;
} & Pick<WidgetValues, 'onCard'>;

/**
 * The dialog of a widget: what stands between the settings that all widgets have and the buttons, and how its fields
 * follow from what is stored.
 */
export interface WidgetDialog<Form extends object = object, Values extends WidgetValues = WidgetValues> {
  /** Message id of the heading. */
  heading: string;
  /** In pixels, where the usual one is too narrow. */
  width?: number;
  messages: MessageKeys;
  /** The fields for the stored values; a new widget has none. Names that only the server knows come later. */
  toForm(values: Values | undefined, wrapperMarkup: string): Form;
  /** The values to store for the fields, which need not be valid yet. Without stored values, the widget is new. */
  fromForm(form: Form & CommonSettings, values: Values | undefined): OwnSettings<Values>;
  /** What the fields have to fulfil; messages name them by their labels. */
  getRules(translate: (id: string, values?: Record<string, unknown>) => string): ObjectShape;
  Fields: ComponentType;
}

/** All fields of a dialog, as they are when it opens. */
export function toFormValues(dialog: WidgetDialog, values: WidgetValues | undefined, wrapperMarkup = '') {
  return { ...toCommonSettings(values), ...dialog.toForm(values, wrapperMarkup) };
}

/** The values to store for these fields. What the dialog doesn't know stays as it was. */
export function fromFormValues(dialog: WidgetDialog, form: CommonSettings, values: WidgetValues | undefined) {
  return { ...values, ...fromCommonSettings(form, values), ...dialog.fromForm(form, values) };
}
