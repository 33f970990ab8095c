import type { SyntheticEvent } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';

/** Takes an event that activates a header's button; false for any other event. */
export function takeTrigger(event: SyntheticEvent): boolean {
  if (!a11yUtil.isTriggerEvent(event)) return false;
  event.preventDefault();
  // On that system the header also reacts to clicks.
  if (vel.mobile && appEnvironment.isIOS) event.stopPropagation();
  return true;
}
