import { applyBackwardsCompatibility } from './applyBackwardsCompatibility';
import { NativeBridgeRuntime } from './NativeBridgeRuntime';
import { requestNativeFile } from './requestNativeFile';
import { updateTheme } from './updateTheme';

/** What the client offers to separately built bundles that share its adapter slots. */
export const nativeRuntime = {
  NativeBridgeRuntime,
  requestNativeFile,
  applyBackwardsCompatibility,
  updateTheme,
};

declare module '../registry/modules' {
  interface RegistryModules {
    nativeRuntime: typeof nativeRuntime;
  }
}
