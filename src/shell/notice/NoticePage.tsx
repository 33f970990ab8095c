/*
 * Wraps a React notice in the plain element of a page. A subclass supplies the content and an id,
 * which also becomes a CSS class. The element is built at the first getWidget call and kept until
 * dispose.
 */
import type { ReactNode } from 'react';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { renderPage } from '../../toolkit/pages/renderPage';

/** A page that shows a notice and nothing else. */
export abstract class NoticePage implements PageObject {
  abstract readonly id: string;
  widget: HTMLElement | null = null;
  content: HTMLElement | null = null;

  protected abstract render(): ReactNode;

  async show(): Promise<void> {
    await navigationMgr.show(this);
  }

  getWidget(): HTMLElement {
    this.widget ??= this.build();
    return this.widget;
  }

  dispose(): void {
    unmountNode(this.content);
    this.widget?.remove();
    // Emptying both fields lets a later getWidget build and render afresh instead of returning the
    // unmounted element.
    this.widget = null;
    this.content = null;
  }

  private build(): HTMLElement {
    const widget = domUtil.createEl('div', `page ${this.id}`);
    this.content = domUtil.createEl('div', 'page-content scrolling', null, null, widget);
    renderPage(this.content, this.render());
    return widget;
  }
}
