import { vel } from '../root/vel';

/** Whether the client proper runs, not the administration or an access page. */
export function isClient(): boolean {
  return vel.component === 'client';
}

export function isAdminPanel(): boolean {
  return vel.component === 'admin';
}

export function isControlPanel(): boolean {
  return vel.component === 'control';
}

/** Whether one of the web access pages runs. */
export function isAccessPage(): boolean {
  return vel.component === 'access';
}

/** Whether the administration or the control panel runs. */
export function isPrivilegedArea(): boolean {
  return isAdminPanel() || isControlPanel();
}
