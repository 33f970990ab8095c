import { vel } from '../../core/root/vel';

function nameOfPhone(userAgent: string): string {
  const appleDevice = /iPhone|iPad/.exec(userAgent)?.[0];
  if (appleDevice && vel._classes?.includes('standalone')) return `${appleDevice} (Homescreen)`;
  const name = appleDevice ?? (/android/i.test(userAgent) ? 'Android' : undefined);
  if (!name) return 'Mobile (Web)';
  return vel.native ? name : `${name} (Web)`;
}

/** Sets the name under which usage events come from this client; that of a desktop's browser follows. */
export function nameEventClient(): void {
  vel.eventClient = vel.mobile ? nameOfPhone(navigator.userAgent) : 'Web';
}

/** Names the browser too; what tells browsers apart is loaded when it holds up nothing. */
export async function nameBrowser(): Promise<void> {
  if (vel.mobile) return;
  const bowser = await import('bowser').catch(() => null);
  if (bowser) vel.eventClient = `${bowser.default.getParser(navigator.userAgent).getBrowserName()} (Web)`;
}
