import { bundleScript } from './bundleScript';

let bundled: Promise<string> | undefined;

/** The script that turns a browser into the phone app; it defines `phoneStandIn.installPhone(platform)`. */
export function bundlePhone(): Promise<string> {
  bundled ??= bundleScript('dev/phone/installPhone.ts', 'phoneStandIn');
  return bundled;
}
