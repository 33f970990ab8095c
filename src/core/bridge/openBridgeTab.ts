import { getI18nAdapter } from '../slots/i18nSlot';
import { getTheme } from '../slots/themeSlot';
import { hexToRgba } from '../util/colour';
import { BridgeTab } from './BridgeTab';
import type { TabOptions } from './bridgeTypes';
import { callNative, type NativeTab, type NativeTabOptions, nativeModule } from './nativeBridge';

/** What a tab looks like and how it signs in to pages that ask for it, where the caller says nothing else. */
function defaultOptions({
  title,
  navbarEnabled,
  basicAuthDisabled,
}: TabOptions): Omit<NativeTabOptions, 'url'> {
  const { colors, textColor } = getTheme();
  const i18n = getI18nAdapter();
  const textTint = hexToRgba(textColor ?? '');
  return {
    buttonText: i18n.get('close'),
    tint: hexToRgba(colors.clientPrimary),
    titleTint: textTint,
    buttonTint: textTint,
    statusBarStyle: 'default',
    opaqueTopBar: true,
    scalePagesToFit: true,
    navigationToolbar: navbarEnabled ?? false,
    basicAuth: basicAuthDisabled !== true,
    basicAuthConfig: {
      titleText: title,
      usernameHintText: i18n.get('sso.button.basicAuth.username'),
      passwordHintText: i18n.get('sso.button.basicAuth.password'),
      loginButtonText: i18n.get('sso.button.basicAuth.submit'),
      cancelButtonText: i18n.get('cancel'),
      closeTabOnCancel: true,
      retryFailedLogin: true,
    },
  };
}

/** Opens an in-app browser tab of the phone app. */
export async function openBridgeTab(options: TabOptions): Promise<BridgeTab> {
  const tabs = nativeModule('tabs');
  const nativeOptions = { ...defaultOptions(options), ...options };
  return new BridgeTab(await callNative<NativeTab>((...ends) => tabs.openAdvanced(nativeOptions, ...ends)));
}
