import { vel } from '../root/vel';

function nameOfPhone(userAgent: string): string {
  const appleDevice = /iPhone|iPad/.exec(userAgent)?.[0];
  if (appleDevice && vel._classes?.includes('standalone')) return `${appleDevice} (Homescreen)`;
  const name = appleDevice ?? (/android/i.test(userAgent) ? 'Android' : undefined);
  if (!name) return 'Mobile (Web)';
  return vel.native ? name : `${name} (Web)`;
}

/** Sets the name under which usage events come from this client. */
export function nameEventClient(): void {
  vel.eventClient = vel.mobile ? nameOfPhone(navigator.userAgent) : 'Web';
}

let browserIsNamed: Promise<void> | undefined;

/** Adds the name of a desktop's browser. What tells browsers apart is loaded with the first event, not with the start. */
export function nameBrowser(): Promise<void> {
  browserIsNamed ??= vel.mobile ? Promise.resolve() : readBrowserName();
  return browserIsNamed;
}

async function readBrowserName(): Promise<void> {
  const bowser = await import('bowser').catch(() => null);
  if (bowser) vel.eventClient = `${bowser.default.getParser(navigator.userAgent).getBrowserName()} (Web)`;
}
