/** Whether, and how, the device is connected. A change replaces the record, so readers may keep theirs. */
export interface NetworkStatus {
  readonly connected: boolean;
  /** "wifi" or "cellular" in the phone app, an empty text in a browser. */
  readonly connectionType: string;
}

/** The held record, or the newly read one when it says something else. */
export function latestStatus(held: NetworkStatus, read: NetworkStatus): NetworkStatus {
  const isSame = held.connected === read.connected && held.connectionType === read.connectionType;
  return isSame ? held : read;
}

/** Calls back when the browser goes on or off the network. */
export function onBrowserConnectionChange(listener: () => void): void {
  window.addEventListener('online', listener);
  window.addEventListener('offline', listener);
}
