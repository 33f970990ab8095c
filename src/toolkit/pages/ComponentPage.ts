import type { ReactNode } from 'react';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import { closeOverlay, getOverlayTransition } from './closeOverlay';
import { renderPage } from './renderPage';

/** A page or overlay that one tree of components draws. Each navigation makes an object of its own. */
export abstract class ComponentPage implements PageObject {
  isOverlay = false;
  widget: HTMLElement | null = null;
  elementToFocus?: HTMLElement | null;

  constructor(
    readonly id: string,
    /** Leaves the element without the class of pages. */
    readonly suppressPageClass = false,
  ) {}

  abstract render(): ReactNode;

  /** Makes the page's element anew and draws the page into it. */
  initUI(): void {
    this.removeWidget();
    const classes = [!this.suppressPageClass && 'page', this.id, this.isOverlay && getOverlayTransition()];
    this.widget = domUtil.createEl('div', classes.filter(Boolean).join(' '));
    renderPage(this.widget, this.render());
  }

  getWidget(): HTMLElement | null {
    if (!this.widget) this.initUI();
    return this.widget;
  }

  async show(_data?: NavigationData | null): Promise<void> {
    this.initUI();
    await navigationMgr.show(this);
  }

  dispose(): void {
    this.removeWidget();
  }

  /** Closes the page if it is an overlay. */
  _onClose(event?: Event | null, options?: HideOptions): void {
    if (this.isOverlay) closeOverlay(this, event, options);
  }

  private removeWidget(): void {
    unmountNode(this.widget);
    this.widget?.remove();
    this.widget = null;
  }
}
