import { nativeModule } from '../../core/bridge/nativeBridge';

/** Lets the phone's log hold what the client reports. */
export function sendConsoleToPhone(): void {
  const logging = nativeModule('logging');
  const write = (...parts: unknown[]) => logging.debug(parts.map((part) => `${part} `).join(''));
  Object.assign(console, { log: write, warn: write, error: write });
}
