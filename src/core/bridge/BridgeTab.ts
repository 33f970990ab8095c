import { getTheme } from '../slots/themeSlot';
import { hexToRgba } from '../util/colour';
import { callNative, type NativeTab, type TabClosedEvent } from './nativeBridge';

/** Characters that could end, or break, the quoted text that the address stands in. */
const unsafeInQuotes = /["\\\p{Cc}\u2028\u2029]/gu;

/** An open in-app browser tab of the phone app. */
export class BridgeTab {
  isClosed = false;

  constructor(private readonly tab: NativeTab) {
    tab.closed.addListener(() => {
      this.isClosed = true;
    });
  }

  /** Shows another address, unless the tab has been closed. */
  async open({ url, title }: { url: string; title?: string }): Promise<void> {
    if (this.isClosed) return;
    await this.openUrl(url);
    if (title) await this.setTitle(title);
  }

  async openUrl(url: string): Promise<void> {
    const address = url.replace(unsafeInQuotes, encodeURIComponent);
    await callNative<unknown>((...ends) => this.tab.executeJS(`window.location = "${address}"`, ...ends));
  }

  setTitle(title: string): Promise<void> {
    return callNative((...ends) => this.tab.setTitle(title, ...ends));
  }

  async close(): Promise<void> {
    await callNative((...ends) => this.tab.close(...ends));
    this.isClosed = true;
  }

  addListener(name: 'closed' | 'loadFinished', listener: (event: TabClosedEvent) => void): void {
    this.tab[name].addListener(listener);
  }

  setRightButton({ icon, title, callback }: { icon?: string; title?: string; callback: () => void }): void {
    const tint = hexToRgba(getTheme().textColor ?? '');
    this.tab.addButton({ icon, title, position: 'right', tint }, callback);
  }

  /** Runs a script in the tab's page and hands over its value. */
  executeJS(code: string, success?: (value: unknown) => void, error?: (error?: unknown) => void): void {
    this.tab.executeJS(code, success, error);
  }
}
