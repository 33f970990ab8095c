/** Numeric codes of the keys that activate a control. */
export const KeyCode = { Enter: 13, Space: 32 } as const;
export type KeyCode = (typeof KeyCode)[keyof typeof KeyCode];
