import type { Bridge } from './bridgeTypes';
import { HybridBridge } from './HybridBridge';
import { WebBridge } from './WebBridge';

/** Whether a phone app answers. The second one has only a stand-in for a native bridge; there the browser serves better. */
export const hasNativeSide = window.nativeBridge !== undefined && !window.secondShell?.isNative();

/** The device that the client runs on: the phone app's native side, or the browser. */
export const bridge: Bridge = hasNativeSide ? new HybridBridge() : new WebBridge();
