/** Whether everybody sees a widget or only the groups chosen for it. It is never stored: the groups tell. */
export const GroupVisibilityType = { ALL: 'all', SELECTED: 'selected' } as const;
export type GroupVisibilityType = (typeof GroupVisibilityType)[keyof typeof GroupVisibilityType];
