import { bridge } from '../../core/bridge/bridge';
import { nativeModule } from '../../core/bridge/nativeBridge';
import { getURLScheme } from '../../core/dom/urlPatterns';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { scrollToPageTop } from '../../toolkit/links/pageScrolling';
import { clearBadge, followVisibility } from './followVisibility';
import { getNativeFile } from './getNativeFile';
import { goBackOnPhone } from './goBackOnPhone';
import { beginVisit, moments } from './moments';
import { openDeepLink } from './openDeepLink';
import { openPushMessage } from './openPushMessage';
import { checkPushChannel } from './pushChannel';
import { registerForMessages } from './registerForMessages';

/** Lets the phone's log hold what the client reports. */
function sendConsoleToPhone(): void {
  const logging = nativeModule('logging');
  const write = (...parts: unknown[]) => logging.debug(parts.map((part) => `${part} `).join(''));
  Object.assign(console, { log: write, warn: write, error: write });
}

/** What only the phone app needs: push messages, deep links, the back button, photos and videos of the phone. */
export const native = {
  /** Connects the client with the phone once the first page is shown. */
  init(): void {
    beginVisit();
    moments.lastStart = moments.lastResume;
    if (vel.native === 'android' && vel.compact) void bridge.forcePortrait();
    if (!bridge.isSecondShell) sendConsoleToPhone();
    bridge.addListener('messagePushed', openPushMessage);
    nativeModule('urlhandler').urlLoaded.addListener(openDeepLink);
    if (vel.native === 'ios') {
      bridge.addListener('statusTapped', scrollToPageTop);
      void bridge.disableScrolling();
      clearBadge();
    } else bridge.addListener('backButtonPressed', goBackOnPhone);
    const needsRegistration = vel.native === 'ios' && authMgr.getUser();
    setTimeout(needsRegistration ? registerForMessages : checkPushChannel, 100);
  },

  /** Looks after the device's push channel when the app has come back. */
  async refresh(): Promise<void> {
    if (vel.native === 'ios' && authMgr.getUser()) await checkPushChannel();
  },

  getURLScheme,
  getNativeFile,
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.util.native': typeof native;
  }
}
zarn.setModule('vel.util.native', native);
vel._nativeTabs = {};
followVisibility();
