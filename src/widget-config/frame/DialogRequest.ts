import type { WidgetValues } from '../../content/widgets/WidgetConfig';

/** What a widget's dialog is opened with. */
export interface DialogRequest {
  /** What the editor knows of the widget; there is nothing for a new one. */
  values?: WidgetValues;
  /** The widget as the editor shows it, with what is written in it. */
  wrapperMarkup?: string;
  /** Which of its forms opens, if the widget has several: "list" or "tiles". Without it, that of the values does. */
  type?: string;
  /** Gets the placeholder to store once "OK" was pressed, and the values that it was made from. */
  onCode: (code: string, values: WidgetValues) => void;
  /** Called after the dialog has closed, whichever way. */
  onClose?: () => void;
}
