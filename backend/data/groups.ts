import { idOf } from './ids';

/** Groups of people, by the names under which pages and people refer to them. */
export const groups = {
  'night-shift': 'Night shift',
  'works-council': 'Works council',
} as const;
export type GroupName = keyof typeof groups;

export const groupID = (name: GroupName) => idOf(`group ${name}`);
