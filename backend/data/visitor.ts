import type { Person } from './World';

/** Whoever reads without signing in, where the company allows it. */
export const visitor: Person = {
  id: 'visitor',
  login: '',
  firstName: '',
  lastName: '',
  email: '',
  phone: '',
  position: '',
  department: '',
  location: '',
  joined: '',
  role: 'reader',
  config: {},
  groupIDs: [],
};

const forMembers = ['chat', 'network', 'carpool'];

/** Whether the reader may open pages of that kind: visitors see none that colleagues share. */
export const mayOpen = (reader: Person, { pluginID = '' }: { pluginID?: string }): boolean =>
  reader !== visitor || !forMembers.includes(pluginID);
