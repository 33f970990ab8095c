import { api } from '../../core/api/api';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { rememberAddress } from '../../core/navigation/wantedAddress';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { getEmbedModeLink, isForOtherApp } from '../../toolkit/links/addresses';
import { isLocalAnchorLink } from '../../toolkit/links/internalLinks';
import './hostBridge.css';

/** What the client and the page around it tell each other, as JSON. */
interface HostMessage {
  command: string;
  url?: string;
  data?: Record<string, unknown>;
}

const SKIP_ONCE = 'SKIP_SHAREPOINT_DIALOG_OPENING_AFTER_SSO_SIGNIN';

/** The address without the session that the client may have been opened with. */
function getOwnAddress(): string {
  const url = new URL(window.location.href);
  url.searchParams.delete('sessionID');
  return url.href;
}

/** Lets the page that embeds the client open its pages, sign people out and hide its scroll bar. */
export class SharePointHostBridge {
  constructor(readonly targetWindow: Window = window.parent) {}

  installPostMessage(): void {
    if (this.targetWindow === window) return;
    navigationMgr.beforeNavigation = (address, options) => this.askToOpen(address, options);
    window.addEventListener('message', (event) => void this.receive(event));
    // What follows a sign-on by itself stays in this frame anyway, and the first link that people tap is to open.
    storageMgr.setItem(SKIP_ONCE, null);
    this.send({ command: 'register', url: getOwnAddress(), data: { loggedIn: authMgr.hasUser() } });
  }

  private send(message: HostMessage): void {
    // Which site the host is on is known to nobody here; the messages hold nothing but addresses of the client.
    this.targetWindow.postMessage(JSON.stringify(message, keepPlain), '*');
  }

  /** Asks the host to open another page in a dialog; the client itself stays where it is. */
  private askToOpen(address: string, options: object): boolean {
    if (isForOtherApp(address) || isLocalAnchorLink(address)) return true;
    const url = getEmbedModeLink(address, 'sharepoint-dialog');
    this.send({ command: 'openDialog', url, data: { ...options } });
    return false;
  }

  private async receive({ source, data }: MessageEvent): Promise<void> {
    const message = source === this.targetWindow && readMessage(data);
    if (!message) return;
    const { command, url } = message;
    if (command === 'navigate') navigate(url);
    else if (command === 'cv_logout') await signOut(url);
    else if (command === 'setScrollbar' && message.data) {
      document.documentElement.classList.toggle('embed-hide-scroll', !message.data.visible);
    }
  }
}

/** Leaves out what travels with a navigation and can't be sent, such as the click that began it. */
function keepPlain(_key: string, value: unknown): unknown {
  const isObject = typeof value === 'object' && value !== null && !Array.isArray(value);
  return isObject && Object.getPrototypeOf(value) !== Object.prototype ? undefined : value;
}

function readMessage(data: unknown): HostMessage | undefined {
  try {
    return JSON.parse(String(data)) ?? undefined;
  } catch {
    return undefined;
  }
}

function navigate(address = ''): void {
  const isWebsite = /^https?:/i.test(address) && URL.canParse(address);
  if (isWebsite && address !== window.location.href) window.location.assign(address);
}

/** Signs out; the next sign-in leads to the address if it is one of the client's own. */
async function signOut(address = ''): Promise<void> {
  try {
    await api.logout('Sharepoint postMessage');
  } catch (error) {
    console.warn('The host could not sign the user out', error);
    return;
  }
  const url = URL.canParse(address, window.location.href) && new URL(address, window.location.href);
  if (url && url.origin === window.location.origin) rememberAddress(url.pathname + url.search + url.hash);
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    SharePointHostBridge: SharePointHostBridge;
  }
}

export const sharePointHostBridge = new SharePointHostBridge();
sharePointHostBridge.installPostMessage();
