import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { bridge } from '../../core/bridge/bridge';
import type { TabOptions } from '../../core/bridge/bridgeTypes';
import type { TabClosedEvent } from '../../core/bridge/nativeBridge';
import { sanitizeURL } from '../../core/dom/sanitize';
import type { StatusBarStyle } from '../../core/environment/StatusBarStyle';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { isSignInPage } from '../../core/navigation/signInPages';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import type { Rgba } from '../../core/util/colour';
import { getNativeRGBA } from '../theme/colours';
import { getBranchStatusBarStyle, getRememberedStatusBarStyle } from '../theme/statusBar';

interface NativeTabSettings {
  bgColor?: Rgba;
  textColor?: Rgba;
  title?: string;
  /** Text of the button that closes the tab. */
  buttonText?: string;
  /** The tab closes as soon as it loads an address of this pattern. */
  pattern?: string;
  statusBarStyle?: StatusBarStyle;
  scalePagesToFit?: boolean;
  navigationToolbar?: boolean;
  /** False keeps the tab from signing in to pages that ask for it. */
  basicAuth?: boolean;
  basicAuthConfig?: Record<string, unknown>;
  onTabOpened?: (tab: BridgeTab, options: TabOptions) => void;
  onTabLoadFinished?: (tab: BridgeTab, options: TabOptions, event: TabClosedEvent) => void;
  onTabClosed?: (tab: BridgeTab, options: TabOptions, event: TabClosedEvent) => void;
}

/** A tab that reaches an address with this anchor has done its work and closes. */
const CLOSE_TAB_ANCHOR = '#close-tab';

/** Opens an in-app browser tab of the phone app in the branch's colours. */
export function openNativeTab(address: string | null | undefined, settings: NativeTabSettings = {}): void {
  const url = sanitizeURL(address);
  if (!url) return;
  open(toTabOptions(url, settings), settings).catch((error) =>
    getGrowlAdapter().show(error, { type: 'error' }),
  );
}

function toTabOptions(url: string, settings: NativeTabSettings): TabOptions {
  const { backgroundColor, textColor } = authMgr.getBranch(true)?.colors ?? {};
  const textTint = settings.textColor ?? getNativeRGBA(textColor || '#FFFFFF', 1);
  return {
    url,
    pattern: settings.pattern ?? `*${CLOSE_TAB_ANCHOR}*`,
    title: settings.title,
    buttonText: settings.buttonText ?? i18n.get('close'),
    tint: settings.bgColor ?? getNativeRGBA(backgroundColor || '#00A4FD', 1),
    titleTint: textTint,
    buttonTint: textTint,
    statusBarStyle: settings.statusBarStyle ?? getStatusBarStyle(),
    opaqueTopBar: true,
    scalePagesToFit: settings.scalePagesToFit ?? false,
    navigationToolbar: settings.navigationToolbar ?? false,
    basicAuth: settings.basicAuth ?? true,
    basicAuthConfig: settings.basicAuthConfig ?? { retryFailedLogin: true },
  };
}

/** The sign-in page without a header has a style of its own, which would be wrong on the tab's coloured bar. */
function getStatusBarStyle(): StatusBarStyle {
  const page = navigationMgr.getPage();
  const isBareSignIn = vel.native === 'ios' && isSignInPage(page) && !page?.header;
  return isBareSignIn ? getBranchStatusBarStyle() : getRememberedStatusBarStyle();
}

async function open(options: TabOptions, settings: NativeTabSettings): Promise<void> {
  const tab = await bridge.openTab(options);
  listTab(tab);
  settings.onTabOpened?.(tab, options);
  tab.addListener('loadFinished', (event) => settings.onTabLoadFinished?.(tab, options, event));
  tab.addListener('closed', (event) => settings.onTabClosed?.(tab, options, event));
}

/** Lists a tab while it is open, so that it can be closed when something else is to be seen. */
export function listTab(tab: BridgeTab): void {
  const key = `tab-${Date.now()}`;
  if (vel._nativeTabs) vel._nativeTabs[key] = tab;
  tab.addListener('closed', () => delete vel._nativeTabs?.[key]);
}
