/*
 * Gathers the functions of the session modules into one object, registers it as vel.authMgr and
 * hands over the start of the session. Modules imported whole are spread, so a new export of
 * theirs appears here by itself, and of two with the same name the later one wins. Functions of
 * the menu, the installations and the session record are picked by name instead; keepInstallation,
 * for one, is left out.
 */
import { zarn } from '../registry/zarn';
import { _applySessionInfo } from './applySession';
import * as appUpdate from './appUpdate';
import * as area from './area';
import * as branch from './branch';
import * as distribution from './distribution';
import * as identity from './identity';
import { getInstallation, removeInstallation, resetInstallations } from './installations';
import {
  getHomeMenuItem,
  getMenu,
  getMenuAsync,
  getMenuItem,
  overwriteMenu,
  refreshMenu,
  updateInstallation,
} from './menu';
import * as onboarding from './onboarding';
import * as plugins from './plugins';
import * as profileFields from './profileFields';
import * as rights from './rights';
import { sessionEvents } from './sessionEvents';
import { followFlags, followSignIn, getSessionInfo, storeForNextStart } from './sessionRecord';
import { startSession } from './startSession';
import * as user from './user';
import * as userSettings from './userSettings';

/** The session manager: who is signed in, to which branch, with which rights, menu and plugins. */
export const authMgr = {
  on: sessionEvents.on.bind(sessionEvents),
  off: sessionEvents.off.bind(sessionEvents),
  getSessionInfo,
  _applySessionInfo,
  storeForNextStart,
  followSignIn,
  // Reads the record on each call, so a changed link is seen.
  getUserSearchLink: () => getSessionInfo().userSearchLink,
  ...identity,
  ...area,
  ...user,
  ...userSettings,
  ...rights,
  ...branch,
  ...profileFields,
  getMenu,
  getMenuAsync,
  getMenuItem,
  getHomeMenuItem,
  refreshMenu,
  overwriteMenu,
  ...plugins,
  getInstallation,
  updateInstallation,
  removeInstallation,
  resetInstallations,
  ...distribution,
  ...appUpdate,
  ...onboarding,
};

declare module '../registry/modules' {
  interface RegistryModules {
    'vel.authMgr': typeof authMgr;
  }
}
// Comes before initialize, so the manager is already registered whenever startSession runs.
zarn.setModule('vel.authMgr', authMgr);

// Flags can be asked for before the session is restored.
followFlags();
zarn.initialize(startSession);
