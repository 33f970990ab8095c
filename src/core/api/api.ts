/*
 * Gathers the functions of the separate backend modules into one flat object and registers it as
 * "vel.api". The modules are spread in, so their exports share one namespace: of two with the same
 * name, the later spread wins without a warning.
 */
import { zarn } from '../registry/zarn';
import * as account from './account';
import { analytics } from './analytics';
import { call, followLink } from './call';
import * as chat from './chat';
import * as comments from './comments';
import * as exceptions from './exceptions';
import * as installations from './installations';
import * as media from './media';
import * as menu from './menu';
import { abortCall } from './PendingCall';
import * as posts from './posts';
import { search } from './search';
import * as session from './session';
import * as singleSignOn from './singleSignOn';
import { trackEvent } from './tracking';
import * as users from './users';

/** The backend's operations by name. */
export const api = {
  abortCall,
  call,
  followLink,
  /** What callers remove from configured ids before these become part of a path. */
  regexUnsafeApiUrlParts: /[^\w-]+/g,
  ...session,
  ...exceptions,
  ...singleSignOn,
  ...account,
  ...users,
  ...menu,
  ...installations,
  ...posts,
  ...comments,
  ...chat,
  ...media,
  trackEvent,
  search,
  analytics,
};

/**
 * Ties the registry name to the type of the object, which follows the modules above by itself.
 */
declare module '../registry/modules' {
  interface RegistryModules {
    'vel.api': typeof api;
  }
}

// Runs on import, so the name is registered once this module has been evaluated.
zarn.setModule('vel.api', api);
