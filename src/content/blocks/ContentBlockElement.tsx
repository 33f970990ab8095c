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
    /** Whether the element holds its view now, not its stored content. */
    isInitRendered = false;
    /** The stored content, while the view stands in its place. */
    storedNodes: ChildNode[] = [];

    /** Whether the element stands in a text that is being written; the editor has a window of its own. */
    get isInEditor(): boolean {
      return win !== window;
    }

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

    /** Shows the view in place of the stored content. */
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
        // Blocks in a widget's placeholder wait until the widget is there.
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
