/** The value to store for a switch. Only "true" is on; all other texts stay as they are stored while it is off. */
export const fromSwitch = (isOn: boolean, stored?: string | boolean) =>
  isOn === (String(stored) === 'true') ? stored : isOn;
