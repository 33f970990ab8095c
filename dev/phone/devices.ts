/*
 * Describes one phone per platform, for the answers of the bridge and for the frame that plays it.
 */
import type { NativePlatform } from '../../src/core/root/vel';

export interface Device {
  /**
   * Replaces the browser's own in the frame. It names the system version too, so change it
   * together with osVersion: "17_5" here, "17.5" there.
   */
  userAgent: string;
  osVersion: string;
  model: string;
  /** Size of the screen in CSS pixels. */
  width: number;
  height: number;
}

/** The phones that the stand-in plays. */
export const devices: Record<NativePlatform, Device> = {
  ios: {
    userAgent:
      'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
    osVersion: '17.5',
    model: 'iPhone 15',
    width: 393,
    height: 852,
  },
  android: {
    userAgent:
      'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 (KHTML, like Gecko) Version/4.0 Chrome/124.0 Mobile Safari/537.36',
    osVersion: '14',
    model: 'Pixel 8',
    width: 412,
    height: 915,
  },
};
