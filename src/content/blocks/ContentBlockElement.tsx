import type { ReactNode } from 'react';
import { endRoot, renderInto } from '../../core/dom/componentRoots';
import { ClientThemeProvider } from '../../toolkit/theme/ClientThemeProvider';
import { placeholderSelector } from '../widgets/storedWidget';
import type { BlockWindow } from './BlockDefinition';
import './blocks.css';

/**
 * The base of all blocks in a window. While a block is in the document it shows its view; outside of it, it has the form
 * in which it is stored.
 */
export function createContentBlockElement(win: BlockWindow) {
  abstract class ContentBlockElement extends win.HTMLElement {
    /** It shows its view. */
    isInitRendered = false;
    /** What it is stored with, and what its view has taken the place of. */
    storedNodes: ChildNode[] = [];

    /** The view for readers. */
    abstract renderContent(): ReactNode;

    /** The view with what surrounds it. */
    renderContainer(): ReactNode {
      return this.renderContent();
    }

    connectedCallback(): void {
      this.followDocument();
    }

    disconnectedCallback(): void {
      this.followDocument();
    }

    attributeChangedCallback(_name: string): void {
      if (this.isInitRendered) this.renderView();
    }

    /** Whether this reader may see it here. */
    get isVisible(): boolean {
      return true;
    }

    renderView(): void {
      renderInto(this, <ClientThemeProvider>{this.renderContainer()}</ClientThemeProvider>);
    }

    /** Puts the view in the place of what is stored in it. */
    attach(): void {
      this.storedNodes = [...this.childNodes];
      this.replaceChildren();
      this.classList.add('connected');
      this.renderView();
      this.isInitRendered = true;
    }

    /** Gives the element its stored form back. */
    unmount(): void {
      this.isInitRendered = false;
      endRoot(this);
      this.replaceChildren(...this.storedNodes);
      this.classList.remove('connected');
      if (!this.className) this.removeAttribute('class');
    }

    /**
     * Shows the view or gives it up, a moment later: an element that moves leaves and comes at once, and components can't
     * be drawn while the framework puts a text into the page.
     */
    private followDocument(): void {
      queueMicrotask(() => {
        // A widget that is still to come takes its blocks along.
        const isShown = this.isConnected && !this.closest(placeholderSelector);
        if (isShown && !this.isInitRendered) {
          if (this.isVisible) this.attach();
          else this.remove();
        } else if (!isShown && this.isInitRendered) this.unmount();
      });
    }
  }
  return ContentBlockElement;
}
