import { bridge } from '../../core/bridge/bridge';
import { wait } from '../../core/util/common';
import { defaultOnError } from '../../toolkit/ui/failures';
import { moments } from './moments';
import { checkPushChannel } from './pushChannel';

/** Kept on the phone: when it registered for push messages for the first time. */
const FIRST_REGISTRATION = 'parse_registered';

/** Asks iOS for push messages, then subscribes the device to its channel. */
export async function registerForMessages(): Promise<void> {
  try {
    await bridge.registerForNotifications();
  } catch (error) {
    defaultOnError(error as Error);
    return;
  }
  if (await isFirstRegistration()) await wait(2500);
  await checkPushChannel();
}

/** The first time, the phone needs a moment before it takes channels. */
async function isFirstRegistration(): Promise<boolean> {
  try {
    const registered = JSON.parse((await bridge.getState(FIRST_REGISTRATION)) ?? 'null');
    if (registered && registered < moments.lastStart) return false;
    await bridge.setState(FIRST_REGISTRATION, JSON.stringify(Date.now()));
    return true;
  } catch {
    return false;
  }
}
