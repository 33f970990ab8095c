/** Styles of the phone's status bar. */
export const StatusBarStyle = {
  DARK: 'dark',
  LIGHT: 'light',
  DEFAULT: 'default',
  LIGHT_CONTENT: 'light_content',
} as const;
export type StatusBarStyle = (typeof StatusBarStyle)[keyof typeof StatusBarStyle];
