import { setRuntime } from '../slots/runtimeSlot';
import { hasNativeSide } from './bridge';

/** Lets requests with picked files, file choosers and messages go through the phone app. */
export async function installNativeRuntime(): Promise<void> {
  if (!hasNativeSide) return;
  const { NativeBridgeRuntime } = await import('../runtime/NativeBridgeRuntime');
  setRuntime(NativeBridgeRuntime);
}
