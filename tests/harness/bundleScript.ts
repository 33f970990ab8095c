import { build, type Rolldown } from 'vite';

/** A module with all it needs as one script, which puts the module's exports on the window under that name. */
export async function bundleScript(entry: string, name: string): Promise<string> {
  const outputs = (await build({
    configFile: false,
    logLevel: 'warn',
    define: { 'process.env.NODE_ENV': '"development"' },
    build: { write: false, lib: { entry, formats: ['iife'], name } },
  })) as Rolldown.RolldownOutput[];
  return outputs[0].output[0].code;
}

let bundled: Promise<string> | undefined;

/** The script that turns a browser into the phone app; it defines `phoneStandIn.installPhone(platform)`. */
export function bundlePhone(): Promise<string> {
  bundled ??= bundleScript('dev/phone/installPhone.ts', 'phoneStandIn');
  return bundled;
}
