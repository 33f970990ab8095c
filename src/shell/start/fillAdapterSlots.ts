import { hasNativeSide } from '../../core/bridge/bridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { featureFlags } from '../../core/environment/featureFlags';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { setFeatureFlagsAdapter } from '../../core/slots/featureFlagsSlot';
import { setGrowlAdapter } from '../../core/slots/growlSlot';
import { setI18nAdapter } from '../../core/slots/i18nSlot';
import { setMediaAdapter } from '../../core/slots/mediaSlot';
import { setRuntime } from '../../core/slots/runtimeSlot';
import { i18n } from '../../core/texts/i18n';

/** Gives components, also those of separately built parts, the toasts, flags, texts and uploads of this client. */
export function fillAdapterSlots(): void {
  if (hasNativeSide) void installNativeRuntime();
  setGrowlAdapter({
    async show(message, options) {
      const Growl = await zarn.load('vel.ui.widget.Growl');
      new Growl(message, options);
    },
  });
  setFeatureFlagsAdapter({ has: (flag) => featureFlags.has(flag) });
  setI18nAdapter({
    locale: i18n.getClientLanguage()?.locale,
    contentLocale: authMgr.getUserConfig()?.locale,
    useInformalTranslations: Boolean(appEnvironment.getWhitelabelOption('useInformalLanguage')),
    get: (key, ...parameters) => i18n.get(key, parameters, undefined, true),
  });
  setMediaAdapter({
    async upload(file) {
      const { MediaUploadClient } = await import('../../core/requests/clients/MediaUploadClient');
      return MediaUploadClient.getInstance().upload(file);
    },
  });
}

/** Lets requests with picked files, file choosers and messages go through the phone app. */
async function installNativeRuntime(): Promise<void> {
  const { NativeBridgeRuntime } = await import('../../core/runtime/NativeBridgeRuntime');
  setRuntime(NativeBridgeRuntime);
}
