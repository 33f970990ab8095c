import type { Bridge } from './bridgeTypes';
import { HybridBridge } from './HybridBridge';
import { WebBridge } from './WebBridge';

const hasNativeSide = window.nativeBridge !== undefined && !window.nativeBridge.fake;

/** The device that the client runs on: the phone app's native side, or the browser. */
export const bridge: Bridge = hasNativeSide ? new HybridBridge() : new WebBridge();
