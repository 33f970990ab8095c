import type { BridgeTab } from '../../core/bridge/BridgeTab';
import { element } from '../../core/dom/element';
import { featureFlags } from '../../core/environment/featureFlags';
import { getWorkspaceChat } from '../../core/host/workspaceChat';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { storageMgr } from '../../core/storage/storageMgr';
import { i18n } from '../../core/texts/i18n';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { createSSOLink, type SSOFormConfig } from './createSSOLink';
import { signOnInHost, signOnInWindow } from './signOnInBrowser';
import { finishSignOn, openSignOnTab } from './signOnInTab';
import { opensHostPopup } from './ssoModes';

/** Starts the sign-on; a dialog that asked before hands over how it closes. */
export type StartSignOn = (hideDialog?: () => void, event?: Event) => void;

/** Asks the user to accept the terms, even where the sign-in page itself wouldn't, and then starts the sign-on. */
export type ConfirmTerms = (accept: StartSignOn, force: true) => unknown;

/** The button that signs people on at their company's identity provider. */
export class SSOForm {
  readonly link: string;
  readonly showTermsConfirmation: ConfirmTerms | null;
  readonly showAsLinkButton: boolean;
  /** The provider's open tab in the phone app. */
  nativeTab?: BridgeTab;
  private widget?: HTMLElement;

  constructor(
    readonly config: SSOFormConfig,
    confirmTerms?: ConfirmTerms | null,
    showAsLinkButton?: boolean,
  ) {
    const asksBefore = typeof confirmTerms === 'function' && !featureFlags.has('no_pre_sso_legal_confirm');
    this.showTermsConfirmation = asksBefore ? confirmTerms : null;
    this.showAsLinkButton = showAsLinkButton === true;
    this.link = createSSOLink(config);
  }

  /** The button in its container. */
  getWidget(): HTMLElement {
    this.widget ??= this.build();
    return this.widget;
  }

  /** Starts the sign-on, after the question about the terms if there is one. */
  submit = (event?: Event): void => {
    if ((event?.target as Element | null)?.closest('form')) {
      event?.preventDefault();
      event?.stopPropagation();
    }
    if (this.showTermsConfirmation) this.showTermsConfirmation(this._onStartFlow, true);
    else this._onStartFlow(undefined, event);
  };

  /** Begins anew, in the tab that is still open if there is one. */
  restart = (): void => {
    if (vel.native && this.nativeTab) this.nativeTab.open({ url: this.link }).catch(defaultOnError);
    else this.submit();
  };

  _onStartFlow: StartSignOn = (hideDialog, event) => {
    const button = (event?.target as Element | null)?.closest<HTMLElement>('button, .button');
    const text = hideDialog ? '' : i18n.get('sso.button.loading', this.providerName);
    if (button && !setBtnLoading(button, true, text, { radius: 4, length: 3 })) return;
    const endLoading = () => void setBtnLoading(button, false);
    // The browser keeps the page as it was, and shows it again when the user steps back.
    window.addEventListener('pageshow', endLoading, { once: true });

    if (vel._classes) storageMgr.setItem('classes', JSON.stringify(vel._classes));
    const fail = (error: Error) => {
      endLoading();
      defaultOnError(error);
    };
    if (vel.native) this.signOnInTab(endLoading, hideDialog).catch(fail);
    else if (opensHostPopup()) signOnInHost(this.link).catch(fail);
    else signOnInWindow(this.link);
  };

  private get providerName(): string {
    return this.config.name || 'SSO';
  }

  private get title(): string {
    return i18n.get('sso.button.title', this.providerName);
  }

  private build(): HTMLElement {
    const button = this.showAsLinkButton
      ? element('a', 'button clickable', [this.title], { href: '' })
      : element('button', '', [this.title], { type: 'button' });
    button.addEventListener('click', (event) => {
      event.preventDefault();
      this.submit(event);
    });
    // A press reports what goes wrong with the host.
    if (opensHostPopup()) getWorkspaceChat().catch(() => {});
    return element('div', 'sso', [button]);
  }

  private async signOnInTab(endLoading: () => void, hideDialog?: () => void): Promise<void> {
    const opening = openSignOnTab(this.link, this.title, this.config.basicAuth);
    hideDialog?.();
    const tab = await opening;
    this.nativeTab = tab;
    tab.addListener('closed', (report) => {
      this.nativeTab = undefined;
      endLoading();
      finishSignOn(report).catch(defaultOnError);
    });
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.SSOForm': typeof SSOForm;
  }
}
zarn.setModule('vel.ui.widget.SSOForm', SSOForm);
