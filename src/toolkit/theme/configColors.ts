/** The colours of the widget configuration forms. */
export const configColors = {
  line: '#e4e4e4',
  toggleOff: '#D4D8DF',
  /** Used where the theme has no darkened main colour. */
  toggleOn: '#00a4fd',
  label: '#787878',
  hint: '#787878',
  tooltip: '#333',
  disabled: '#c4c4c4',
};
