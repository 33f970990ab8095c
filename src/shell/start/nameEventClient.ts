import { vel } from '../../core/root/vel';

function nameOfPhone(userAgent: string): string {
  const appleDevice = /iPhone|iPad/.exec(userAgent)?.[0];
  if (appleDevice && vel._classes?.includes('standalone')) return `${appleDevice} (Homescreen)`;
  const name = appleDevice ?? (/android/i.test(userAgent) ? 'Android' : undefined);
  if (!name) return 'Mobile (Web)';
  return vel.native ? name : `${name} (Web)`;
}

/** Finds the name under which usage events come from this client. */
export async function nameEventClient(): Promise<void> {
  vel.eventClient = 'Web';
  if (vel.mobile) {
    vel.eventClient = nameOfPhone(navigator.userAgent);
    return;
  }
  const bowser = await import('bowser').catch(() => null);
  if (bowser) vel.eventClient = `${bowser.default.getParser(navigator.userAgent).getBrowserName()} (Web)`;
}
