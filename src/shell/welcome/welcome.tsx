import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import type { Dialog } from '../../toolkit/dialog/Dialog';
import type { Header } from '../../toolkit/header/Header';
import { closeOverlay } from '../../toolkit/pages/closeOverlay';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';
import { createTutorialHeader } from './createTutorialHeader';
import { getTutorialParts, type TutorialText } from './getTutorialParts';
import { Tutorial, type TutorialSlider } from './Tutorial';
import './welcome.css';

/** How long a closing dialog still shows its content. */
const CLOSING_MS = 300;

/** The branch's tutorial for new people: an overlay on phones, a dialog on desktops. */
class Welcome implements PageObject {
  readonly id = 'welcome';
  widget: HTMLElement | null = null;
  header: HTMLElement | null = null;
  content: HTMLElement | null = null;
  asOverlay = false;
  dialog?: Dialog;
  private isOpen = false;
  private pages: TutorialText[] = [];
  private headerRef?: Header;
  private doneButton?: HTMLElement | null;
  private backButton?: HTMLElement | null;
  private readonly slider: { current: TutorialSlider | null } = { current: null };
  private saving?: Promise<unknown>;

  get title(): string {
    return i18n.get('welcome.title');
  }

  /** Opens the tutorial for people who haven't seen it, and for everybody who asks for it, as any argument says. */
  async show(argument?: true | NavigationData | null): Promise<void> {
    // Nothing waits between the check and the opening, so that two calls open one tutorial.
    const TutorialDialog = await zarn.load('vel.ui.widget.Dialog');
    const isWanted = argument || authMgr.getUserConfig().tutorialActive;
    if (this.isOpen || !authMgr.getBranchConfig()?.tutorialActive || !isWanted) return;
    // A tutorial that was closed a moment ago may still be fading out.
    this.dispose();
    this.isOpen = true;
    this.asOverlay = vel.mobile || Boolean(argument && argument !== true && argument.forceOverlay);
    this.pages = getTutorialParts();
    this.saving = undefined;
    if (this.asOverlay) navigationMgr.showOverlay(this);
    else this.openDialog(TutorialDialog, this.getWidget());
    // No content means that nothing was shown, because another overlay is moving.
    if (!this.content) return this.dispose();
    renderThemed(
      this.content,
      <Tutorial parts={this.pages} onChange={this.adjustButtons} ref={this.slider} />,
    );
  }

  getWidget(): HTMLElement {
    this.widget ??= this.asOverlay ? this.buildOverlay() : this.buildContent();
    return this.widget;
  }

  dispose(): void {
    this.isOpen = false;
    unmountNode(this.content);
    this.headerRef?.dispose();
    this.widget?.remove();
    this.widget = this.header = this.content = null;
    this.headerRef = this.dialog = this.doneButton = this.backButton = undefined;
  }

  /** Turns the pages, back if it was no click that asked; at their end the tutorial closes. */
  readonly _onClickBtn = (event?: Event): void => {
    // Dialogs call this once more after their user has dismissed them.
    if (!this.isOpen) return;
    const slider = this.slider.current;
    if (!event && !slider) return;
    const position = slider?.selectedScrollSnap() ?? 0;
    const clicked = event?.target instanceof Element ? event.target : null;
    const isNext = clicked?.closest('.ok-button') && position < this.pages.length - 1;
    const isBack = (!clicked || clicked.closest('.cancel-button')) && position > 0;
    if (slider && isNext) slider.scrollNext();
    else if (slider && isBack) slider.scrollPrev();
    else void this._onClose(event);
  };

  /** Closes the tutorial. Its user waits until the server knows that it was seen; other pages that come don't. */
  async _onClose(event?: Event | null, options?: HideOptions): Promise<void> {
    const saved = this.saveAsSeen();
    if (event && authMgr.getUserConfig().tutorialActive) {
      setBtnLoading(this.doneButton, true, vel.mobile ? '' : `${i18n.get('welcome.done')}...`);
      await saved;
      setBtnLoading(this.doneButton, false);
    }
    if (this.dialog) this.dialog.hide();
    else closeOverlay(this, event, options);
  }

  /** A failure only means that the tutorial may come again. */
  private saveAsSeen(): Promise<unknown> {
    this.saving ??= authMgr.getUserConfig().tutorialActive
      ? api.updateUserConfig({ tutorialActive: false }).then(undefined, () => {})
      : Promise.resolve();
    return this.saving;
  }

  private openDialog(TutorialDialog: typeof Dialog, content: HTMLElement): void {
    const isLong = this.pages.length > 1;
    // Texts and pictures arrive later than the dialog.
    const growth = new ResizeObserver(() => this.dialog?.recalcPos());
    growth.observe(content);
    this.dialog = new TutorialDialog(
      {
        type: isLong ? 'confirm' : 'alert',
        headline: this.title,
        content,
        okButtonText: i18n.get(isLong ? 'welcome.continue' : 'welcome.done'),
        cancelButtonText: i18n.get('welcome.back'),
        cssClass: `wide welcome ${isLong ? 'multi-page' : 'single-page'}`,
        nativeUI: false,
        autoHide: false,
        submitByButton: true,
        onHide: () => {
          growth.disconnect();
          // Whoever leaves by the keyboard or the browser's back button has seen it too.
          void this.saveAsSeen();
          this.isOpen = false;
          setTimeout(() => this.content === content && this.dispose(), CLOSING_MS);
        },
      },
      this._onClickBtn,
      this._onClickBtn,
    );
    this.doneButton = this.dialog.widget.querySelector<HTMLElement>('.ok-button');
    this.backButton = this.dialog.widget.querySelector<HTMLElement>('.cancel-button');
  }

  private buildContent(): HTMLElement {
    this.content = domUtil.createEl('div', 'welcome');
    return this.content;
  }

  private buildOverlay(): HTMLElement {
    const text = i18n.get(this.pages.length > 1 ? 'welcome.continue' : 'welcome.done');
    const widget = domUtil.createEl('div', 'page slide-bottom welcome');
    widget.classList.toggle('skip-transition', Boolean(vel.native));
    this.headerRef = createTutorialHeader(this.title, text, this._onClickBtn);
    this.header = this.headerRef.getWidget();
    widget.append(this.header);
    this.content = domUtil.createEl('div', 'page-content scrolling tutorial', null, null, widget);
    return widget;
  }

  private readonly adjustButtons = (position: number): void => {
    this.doneButton ??= this.widget?.querySelector<HTMLElement>('.ok-button');
    const isLast = position === this.pages.length - 1;
    const label = this.doneButton?.querySelector('.button-text') ?? this.doneButton;
    if (label) label.textContent = i18n.get(isLast ? 'welcome.done' : 'welcome.continue');
    if (this.backButton) this.backButton.style.visibility = position === 0 ? 'hidden' : '';
  };
}

const welcome = new Welcome();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.welcome': typeof welcome;
  }
}
zarn.setModule('vel.ui.welcome', welcome);
export default welcome;
