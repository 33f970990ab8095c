import { fileURLToPath } from 'node:url';
import { build, type Rolldown } from 'vite';

const entry = fileURLToPath(new URL('../../dev/phone/installPhone.ts', import.meta.url));
let bundled: Promise<string> | undefined;

/** The script that turns a browser into the phone app; it defines `phoneStandIn.installPhone(platform)`. */
export function bundlePhone(): Promise<string> {
  bundled ??= bundle();
  return bundled;
}

async function bundle(): Promise<string> {
  const outputs = (await build({
    configFile: false,
    logLevel: 'warn',
    build: { write: false, lib: { entry, formats: ['iife'], name: 'phoneStandIn' } },
  })) as Rolldown.RolldownOutput[];
  return outputs[0].output[0].code;
}
