import { navigationMgr } from '../core/navigation/navigationMgr';
import type { HideOptions } from '../core/navigation/PageObject';
import { vel } from '../core/root/vel';
import { ComponentPage } from '../toolkit/pages/ComponentPage';
import { closeOverlay } from '../toolkit/pages/closeOverlay';

/** A panel of the chat: an overlay on phones; on desktops it covers the part of the chat to which it belongs. */
export abstract class ChatPanel extends ComponentPage {
  override readonly frame = null;
  _isDisposed = true;
  private uncover?: () => void;

  constructor(id: string) {
    super(id, !vel.mobile);
  }

  protected async open(parent?: HTMLElement | null): Promise<void> {
    const widget = this.getWidget();
    if (!this.isOverlay) {
      // News of the chat are read aloud, but not all that a panel on top of them lists.
      widget.ariaLive = 'off';
      if (parent) this.uncover ??= coverParent(parent, widget);
      return;
    }
    while (!this._isDisposed && !this.widget?.isConnected) {
      await navigationMgr.waitForOverlays();
      if (!this._isDisposed) navigationMgr.showOverlay(this);
    }
  }

  protected close(event?: Event | null, options?: HideOptions): void {
    if (navigationMgr.history.includes(this)) closeOverlay(this, event, options);
    else this.dispose();
  }

  override dispose(): void {
    this._isDisposed = true;
    const { history, isTransitioning } = navigationMgr;
    const isClosing = isTransitioning?.method === 'hideOverlay' && isTransitioning.page === this;
    // What the panel belongs to has ended while it was open.
    if (history.includes(this) && !isClosing) return void this.leaveScreen();
    this.uncover?.();
    this.uncover = undefined;
    super.dispose();
  }

  private async leaveScreen(): Promise<void> {
    while (this._isDisposed && navigationMgr.history.includes(this)) {
      await navigationMgr.waitForOverlays();
      if (this._isDisposed) navigationMgr.hideOverlay(this, { skipTransition: true });
    }
  }
}

/**
 * Lays an element over all that its new parent holds, which the keyboard can't reach meanwhile. The returned function
 * takes it away and gives the focus back.
 */
function coverParent(parent: HTMLElement, element: HTMLElement): () => void {
  const opener = document.activeElement;
  const covered = [...parent.children].filter((child) => !child.hasAttribute('inert'));
  for (const child of covered) child.setAttribute('inert', '');
  parent.append(element);
  return () => {
    const hadFocus = element.contains(document.activeElement);
    element.remove();
    for (const child of covered) child.removeAttribute('inert');
    if (hadFocus && opener instanceof HTMLElement) opener.focus();
  };
}
