import type { ReactNode } from 'react';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import type { Dialog } from '../dialog/Dialog';
import type { DialogOptions } from '../dialog/DialogOptions';
import { PageContent, type PageContentProps } from '../frame/PageContent';
import { Header } from '../header/Header';
import type { HeaderOptions } from '../header/HeaderOptions';
import { getPageButtons } from '../header/pageButtons';
import { renderThemed } from '../theme/renderThemed';
import { closeOverlay, getOverlayTransition } from './closeOverlay';
import { showInDialog } from './showInDialog';

/** What the header of a page usually has: its title, the ways out of it and, on full pages, the branch's logo. */
export type UsualHeader = HeaderOptions & Required<Pick<HeaderOptions, 'buttons'>>;

export interface PageData extends NavigationData {
  /** The menu leads here: on iOS the page then fills the screen and has no way back. */
  asPage?: boolean;
}

/**
 * The base of pages that are made of components. A page names itself (`id`, `titleKey`) and draws its content (`render`);
 * it gets a header, a frame that scrolls, its place on each layout and its end from here. Other members are there to
 * be overridden where a page differs.
 */
export abstract class ComponentPage implements PageObject {
  /** Names the text that is the page's title. One that depends on what is shown is set as `title` instead. */
  protected readonly titleKey?: string;
  private ownTitle?: string;
  isOverlay = false;
  widget: HTMLElement | null = null;
  header: HTMLElement | null = null;
  content: HTMLElement | null = null;
  scroller: HTMLElement | null = null;
  elementToFocus?: HTMLElement | null;
  /** How the frame around the content behaves; null for a page whose components bring their own. */
  readonly frame: Omit<PageContentProps, 'children' | 'setScrollerRef'> | null = {};
  /** The element that the components are rendered into. */
  renderContainer: HTMLElement | null = null;
  /** The movement with which the page comes when it lies over others. */
  protected readonly transition: string = getOverlayTransition();
  private headerWidget?: Header;
  /** The dialog that holds the page, if one does. */
  dialog?: Dialog;
  private isInDialog = false;

  constructor(
    readonly id: string = '',
    /** Leaves the element without the class of pages. */
    readonly suppressPageClass = false,
  ) {}

  abstract render(): ReactNode;

  /** Texts may come later than the page's code, so the title is looked up whenever it is shown. */
  get title(): string {
    return this.ownTitle ?? (this.titleKey ? i18n.get(this.titleKey) : '');
  }

  set title(title: string) {
    this.ownTitle = title;
  }

  /** True while leaving the page would lose somebody's work. */
  hasChanged?(): boolean;

  /** Further classes of the page's element. */
  get classNames(): string {
    return '';
  }

  /** The page's header, made from the usual one; null for a page whose components bring their own. */
  protected getHeader(usual: UsualHeader): HeaderOptions | null {
    return usual;
  }

  /** Phones show pages over each other, desktops one at a time. */
  protected getIsOverlay({ asPage, forceOverlay }: PageData): boolean {
    return vel.mobile && Boolean(forceOverlay || !asPage || appEnvironment.isAndroid);
  }

  /** The dialog in which desktops show what phones show as a page, if they do. */
  protected getDialog(): DialogOptions | null {
    return null;
  }

  async show(data?: PageData | null): Promise<void> {
    this.isOverlay = this.getIsOverlay(data ?? {});
    const dialog = vel.mobile ? null : this.getDialog();
    this.isInDialog = dialog !== null;
    this.initUI();
    if (dialog) this.dialog = await showInDialog(this, dialog);
    else await navigationMgr.show(this);
  }

  makeAnother(): PageObject {
    return new (this.constructor as new (id: string) => PageObject)(this.id);
  }

  getWidget(): HTMLElement {
    return this.widget ?? this.initUI();
  }

  /** Makes the page's element anew and draws the page into it. */
  initUI(): HTMLElement {
    this.removeWidget();
    const classes = [
      !this.suppressPageClass && !this.isInDialog && 'page',
      this.id,
      this.classNames,
      this.isOverlay && this.transition,
    ];
    const widget = domUtil.createEl('div', classes.filter(Boolean).join(' '));
    this.widget = widget;
    this.updateHeader();
    // The components own all of the element that they are rendered into, so a header there needs another one.
    const isHeaderInside = this.header?.parentElement === widget;
    this.content = isHeaderInside ? domUtil.createEl('div', 'page-body', null, null, widget) : null;
    this.renderContainer = this.content ?? widget;
    this.renderTree();
    return widget;
  }

  /** Draws the page again, with what it knows now. */
  renderTree(): void {
    if (!this.renderContainer) return;
    const content = this.render();
    const inFrame = this.frame && !this.isInDialog && (
      <PageContent {...this.frame} setScrollerRef={this.keepScroller}>
        {content}
      </PageContent>
    );
    renderThemed(this.renderContainer, inFrame || content);
  }

  /** Builds the header anew, for another title or other buttons. */
  updateHeader(): void {
    const { isOverlay, title, isInDialog } = this;
    // A dialog has its own.
    if (isInDialog) return;
    const header = this.getHeader({
      title: title ? { text: title } : null,
      buttons: getPageButtons(isOverlay, (event) => this._onClose(event)),
      withLogo: !isOverlay,
      asOverlay: isOverlay,
    });
    this.removeHeader();
    if (!header) return;
    this.headerWidget = new Header(header);
    this.header = this.headerWidget.getWidget();
    if (vel.mobile || isOverlay) this.widget?.prepend(this.header);
    else navigationMgr.updatePageHeader(this);
    if (navigationMgr.getPage() === this) navigationMgr.updateTitle(this);
  }

  /** Closes the page if it lies over others; changes that nobody has saved are asked about first. */
  _onClose(event?: Event | null, options?: HideOptions): void {
    if (this.dialog) this.dialog.cancel();
    else if (!this.isOverlay) return;
    else if (!this.hasChanged?.()) closeOverlay(this, event, options);
    else void navigationMgr.confirmChangeDiscard(() => closeOverlay(this, null, options));
  }

  dispose(): void {
    this.removeWidget();
  }

  private readonly keepScroller = (element: HTMLElement | null): void => {
    this.content = this.scroller = element;
  };

  private removeHeader(): void {
    if (!this.headerWidget) return;
    this.headerWidget.dispose();
    this.headerWidget = undefined;
    this.header?.remove();
    this.header = null;
  }

  private removeWidget(): void {
    // A dialog that is still open would stay without its content.
    if (this.dialog) this.dialog.options.noAnimations = true;
    this.dialog?.hide();
    this.dialog = undefined;
    this.removeHeader();
    unmountNode(this.renderContainer);
    this.widget?.remove();
    this.widget = this.content = this.scroller = this.renderContainer = null;
  }
}
