/** When the sidebar lists the channels of a news page. */
export const SidebarChannelListVisibility = { ALWAYS: 'always', NEVER: 'never', ACTIVE: 'active' } as const;
