/*
 * Keeps the native app closed until the phone has a passcode; in a browser show() does nothing.
 * show() sets vel._appLocked, registers one listener for the app's return to the foreground and
 * opens the page. That listener runs unlock(), which asks the bridge for a passcode and, if there
 * is one, clears the flag and reloads the client. Android users get a button to the passcode
 * settings, others a text.
 */
import { bridge } from '../../core/bridge/bridge';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Notice } from '../../shell/notice/Notice';
import { Button } from '../../toolkit/buttons/Button';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { Icon } from '../../toolkit/icons/Icon';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';

/**
 * The click handler doesn't wait for the bridge, so a failure has to be reported here or it would
 * be an unhandled rejection.
 */
const openSettings = () => void bridge.openPasscodeSettings().catch(defaultOnError);

function LockNotice() {
  const translate = useTranslate();
  return (
    <Notice icon={<Icon name="locked" />} headline={translate('lock.hint.title')}>
      <p>{translate('lock.hint.description', translate('app.title'))}</p>
      {appEnvironment.isAndroid ? (
        <Button
          className="action-goto-settings"
          text={translate('lock.action.goto-settings')}
          onClick={openSettings}
        />
      ) : (
        <p>{translate('lock.hint.ios-settings')}</p>
      )}
    </Notice>
  );
}

/** Covers the phone app as long as the phone has no passcode, if the branch wants one. */
class LockPage extends ComponentPage {
  protected override readonly titleKey = 'lock.title';
  private isWatching = false;

  override async show(): Promise<void> {
    if (!vel.native) return;
    // Links and messages lead here, too.
    vel._appLocked = true;
    // show() may run many times, but the listener must be added once, or each return to the app
    // would run several checks and reloads.
    if (!this.isWatching) vel.addAppResumeListener(() => void this.unlock().catch(defaultOnError));
    this.isWatching = true;
    // With a widget already built, a repeated call only sets the lock flag again.
    if (!this.widget) await super.show();
  }

  override render() {
    return <LockNotice />;
  }

  /** A call without options comes from the phone's back button, which must not close this page. */
  override _onClose(event?: Event | null, options?: HideOptions): void {
    if (options) super._onClose(event, options);
  }

  override initUI(): HTMLElement {
    const widget = super.initUI();
    // Taking off a class that isn't there does no harm, so this holds whichever of the two the
    // base has set.
    widget.classList.remove('slide-right', 'slide-bottom');
    return widget;
  }

  protected override getIsOverlay(): boolean {
    return true;
  }

  protected override getHeader(usual: HeaderOptions): HeaderOptions {
    return { ...usual, buttons: [null], withLogo: vel.native === 'ios' };
  }

  /** Starts the app again once its user comes back with a passcode. */
  private async unlock(): Promise<void> {
    // The listener stays registered, so a resume while another page is current ends here, before
    // the bridge is asked.
    if (navigationMgr.getPage() !== this || !(await bridge.deviceHasPasscode())) return;
    vel._appLocked = false;
    // The short delay lets this method finish before the reload tears the client down.
    setTimeout(() => vel.reload(), 50);
  }
}

export const lockPage = new LockPage('lock');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.lock': LockPage;
  }
}
zarn.deploy('corvane.ui.lock', () => lockPage);
