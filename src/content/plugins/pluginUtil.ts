import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { requestNativeFile } from '../../core/runtime/requestNativeFile';
import { authMgr } from '../../core/session/authMgr';
import { getRuntime } from '../../core/slots/runtimeSlot';
import { i18n } from '../../core/texts/i18n';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openLink } from '../../toolkit/links/openLink';
import { isURL } from '../../toolkit/text/addresses';

interface PluginLinkOptions {
  /** Shows the address inside the phone app; by default on iOS. */
  inAppBrowser?: boolean;
  /** The tab that the plugin runs in. */
  nativeTab?: BridgeTab;
}

interface ShareInfo {
  url?: string;
  /** Shared in place of an address. */
  image?: string;
  subject?: string;
  text?: string;
}

/** Permissions of frames that every browser knows; others are given only where the browser says that it knows them. */
const knownPermissions = ['allow-same-origin', 'allow-scripts', 'allow-forms', 'allow-popups'];

/** A web address with its scheme, which a website's name alone may lack; nothing for any other text. */
function readWebAddress(text: string): string | undefined {
  const trimmed = text.trim();
  if (/^https?:/i.test(trimmed)) return URL.canParse(trimmed) ? trimmed : undefined;
  const isWebsite = isURL(trimmed) && !/^[^/?#]*[@:]/.test(trimmed);
  return isWebsite ? `https://${trimmed}` : undefined;
}

/** How plugins are embedded, and what they may learn and ask for. */
export const pluginUtil = {
  getPluginPlatformInfo: () => ({ version: vel.version, mobile: vel.mobile, native: vel.native }),

  getPluginLanguageInfo: () => ({
    contentLanguage: i18n.getLanguage(),
    contentLanguages: i18n.getLanguages(),
    branchDefaultLanguage: i18n.getBranchDefaultLanguage(),
    branchLanguages: i18n.getBranchLanguages(),
    deviceLanguage: i18n.getClientLanguage(),
  }),

  getPreferredContentLocale: i18n.getPreferredContentLocale,

  /** A photo that the user picks in the phone app. */
  async nativeFileUpload(): Promise<Blob> {
    const file = await requestNativeFile({ type: 'image', rejectWithoutAccess: true });
    if (!file) throw new Error('No file selected.');
    return file.toBlob();
  },

  /** Whether the phone app shows the plugin in a tab of its own rather than in a frame. */
  requiresNativeView(pluginID: string): boolean {
    const targets = authMgr.getPlugin(pluginID)?.nativeViewTargets;
    return Boolean(vel.native && Array.isArray(targets) && targets.includes(vel.native));
  },

  sandboxSupports: (permission: string) => knownPermissions.includes(permission),

  /** What a plugin's frame may do; nothing is said of a plugin that isn't restricted. */
  getSandboxParams(pluginID: string): string[] {
    if (!authMgr.getPlugin(pluginID)?.sandboxed) return [];
    return [
      'allow-same-origin',
      'allow-scripts',
      'allow-forms',
      ...(pluginID === 'embed' ? [] : ['allow-downloads']),
      ...(vel.native === 'ios' ? [] : ['allow-popups']),
    ];
  },

  /** Restricts a frame to these permissions; without any it stays as it is. */
  setSandboxParams(permissions: string[], frame: HTMLIFrameElement): void {
    const { sandbox } = frame;
    for (const permission of permissions) {
      const isSupported = sandbox.supports?.(permission) ?? pluginUtil.sandboxSupports(permission);
      if (isSupported) sandbox.add(permission);
    }
  },

  /** Opens an address that a plugin asks for: a page of the client, or a website. */
  async openLink(url?: string | null, options: PluginLinkOptions = {}): Promise<void> {
    if (!url) throw new Error('No url set.');
    const { inAppBrowser = vel.native === 'ios', nativeTab } = options;
    const path = parseInternalLink(null, url);
    if (path) {
      if (vel.native) navigationMgr.hideAllTabs();
      navigationMgr.goTo(path);
      return;
    }
    const address = readWebAddress(url);
    if (!address) throw new Error('No valid url.');
    if (!vel.native) window.open(address, '_blank', 'noopener');
    else if (inAppBrowser && nativeTab)
      nativeTab.executeJS(`window.location.href = ${JSON.stringify(address)}`);
    else openLink({ useDefault: !inAppBrowser }, address);
  },

  async nativeShare(info?: ShareInfo | null): Promise<void> {
    if (!info || Object.keys(info).length === 0) throw new Error('No sharing infos available');
    const { url, image, subject, text } = info;
    await getRuntime().share({ url: url || image, title: subject, text });
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.plugin.util': typeof pluginUtil;
  }
}
zarn.deploy('corvane.plugin.util', () => pluginUtil);
