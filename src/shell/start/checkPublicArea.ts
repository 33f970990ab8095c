import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { SessionInfo } from '../../core/records/session';
import { vel } from '../../core/root/vel';
import { hasPublicArea } from './appFunctions';

/** Leaves the public area once the branch has closed it; false says that this has happened. */
export function checkPublicArea(discovered?: SessionInfo): boolean {
  if (!vel.isPublic || hasPublicArea(discovered)) return true;
  appEnvironment.disablePublicArea();
  delete vel.isPublic;
  vel._globalSearch?.dispose?.();
  if (vel.mobile) navigationMgr.removeSidebar();
  return false;
}
