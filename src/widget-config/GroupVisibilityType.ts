/** Whether everybody sees a widget or only the groups chosen for it. */
export const GroupVisibilityType = { ALL: 'all', SELECTED: 'selected' } as const;
export type GroupVisibilityType = (typeof GroupVisibilityType)[keyof typeof GroupVisibilityType];
