/**
 * Gives the value to store for a field: what was stored stays as it was written while it still reads the same. New
 * widgets store all values.
 */
export const keepStored =
  <Values extends object>(values: Values | undefined) =>
  <Name extends keyof Values, Value>(name: Name, value: Value, read: (stored: Values[Name]) => Value) =>
    values && read(values[name]) === value ? values[name] : value;

/** Whether a stored switch is on; all texts but "true" mean that it is off. */
export const isOn = (flag?: string | number | boolean) => String(flag) === 'true';
