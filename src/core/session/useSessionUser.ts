import { useSyncExternalStore } from 'react';
import type { SessionUser } from '../records/user';
import { authMgr } from './authMgr';

const followUser = (onChange: () => void) => authMgr.on('userInfoChanged', onChange);

/** The signed-in user; the component is drawn anew whenever something about them changes, here or on another device. */
export const useSessionUser = (): SessionUser | null => useSyncExternalStore(followUser, authMgr.getUser);
