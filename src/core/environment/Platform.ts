/** Where the client runs: in the phone app of a system, or in a browser. */
export const Platform = { android: 'android', ios: 'ios', web: 'web' } as const;
export type Platform = (typeof Platform)[keyof typeof Platform];
