/** What marks widgets while their page is edited; none of it is ever stored. */
export const editorAttributes = {
  /** Registry name of the widget's class. */
  src: 'data-react-src',
  widgetID: 'data-react-widget-id',
  /** The widget's values, encoded. */
  values: 'data-react-values',
  /** An area of a widget that is written in. */
  columnID: 'data-react-column-id',
} as const;

/** The classes with which the editor protects a widget, and shows its menu on it. */
export const PROTECTED_CLASS = 'mceNonEditable';
export const MENU_CONTAINER_CLASS = 'widget-overlay-menu-container';
/** On a protected widget with parts that are written in. */
export const NESTED_EDITABLES_CLASS = 'has-nested-editables';
