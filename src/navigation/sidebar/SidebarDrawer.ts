import { a11yUtil } from '../../core/a11y/a11yUtil';
import { blur } from '../../core/dom/blur';
import { domUtil } from '../../core/dom/domUtil';
import { guardNewScreen } from '../../core/dom/doubleClicks';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { SwipeDrawer } from '../../core/navigation/SwipeDrawer';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';

/** Moves the pages of a phone aside, so that the sidebar shows beside them: at the left on Android, else at the right. */
export class SidebarDrawer {
  private readonly drawer: SwipeDrawer;
  /** Covers the page while the sidebar is open; a tap on it closes the sidebar. */
  private readonly overlayEl = domUtil.createEl('button', 'drawer-overlay', null, {
    type: 'button',
    'aria-label': i18n.get('sidebar.close'),
  });
  private isLocked = false;
  /** What had the focus when the sidebar was opened. */
  private opener: Element | null = null;

  constructor(
    private readonly sidebar: HTMLElement,
    /** Where a finger can drag the sidebar open. */
    private page: HTMLElement | null | undefined,
    private readonly onChange: () => void,
  ) {
    const element = navigationMgr.pageContainer;
    const direction = appEnvironment.isAndroid ? 1 : -1;
    sidebar.classList.add(appEnvironment.isAndroid ? 'at-left' : 'at-right');
    sidebar.hidden = true;
    element.prepend(this.overlayEl);
    this.drawer = new SwipeDrawer({
      element,
      closedAt: () => 0,
      openAt: () => direction * sidebar.offsetWidth,
    });
    this.drawer.on('start', () => this.showSidebar());
    this.drawer.on('end', () => this.markState());
    this.drawer.on('animated', () => this.settle());
    this.overlayEl.addEventListener('click', () => this.leave());
    document.addEventListener('keydown', this.onKey);
    this.arrangeDragging();
  }

  get isOpen(): boolean {
    return this.drawer.state === 'open';
  }

  async open(): Promise<void> {
    if (this.isOpen) return;
    this.opener = document.activeElement;
    this.showSidebar();
    const opened = this.drawer.open();
    this.markState();
    await opened;
  }

  close(): void {
    if (!this.isOpen) return;
    guardNewScreen();
    void this.drawer.close();
    this.markState();
  }

  /** A locked sidebar stays where it is until it is closed by the navigation controller. */
  lock(isLocked: boolean): void {
    this.isLocked = isLocked;
    this.arrangeDragging();
  }

  setPage(page: HTMLElement): void {
    this.page = page;
    this.arrangeDragging();
  }

  dispose(): void {
    document.removeEventListener('keydown', this.onKey);
    this.drawer.release();
    this.overlayEl.remove();
  }

  /** Shows the sidebar beneath the page, with the entry of the current page in sight. */
  private showSidebar(): void {
    const { sidebar } = this;
    if (!sidebar.hidden) return;
    sidebar.hidden = false;
    sidebar.querySelector('.plugin-list .selected')?.scrollIntoView({ block: 'nearest' });
  }

  /** Lets the styles know whether the sidebar is open. */
  private markState(): void {
    this.overlayEl.classList.toggle('open', this.isOpen);
    this.sidebar.classList.toggle('open', this.isOpen);
  }

  /** The page has come to rest, at either end of its way. */
  private settle(): void {
    const { activeElement } = document;
    // A new page may have taken the focus meanwhile.
    const isFree =
      this.sidebar.contains(activeElement) ||
      [document.body, this.overlayEl].some((element) => element === activeElement);
    if (this.isOpen) blur();
    this.markState();
    this.sidebar.hidden = !this.isOpen;
    this.arrangeDragging();
    this.onChange();
    if (this.isOpen) {
      if (a11yUtil.accessibilityModeEnabled) a11yUtil.attemptFocus(this.sidebar.querySelector('a'));
    } else if (isFree) a11yUtil.attemptFocus(this.findOpener());
  }

  /** The page may have drawn its header anew, and with it the button that opened the sidebar. */
  private findOpener(): HTMLElement | null | undefined {
    if (this.opener?.isConnected) return this.opener as HTMLElement;
    return navigationMgr.page?.header?.querySelector<HTMLElement>(
      '.back, .menu-button, .header-button-sidebar',
    );
  }

  private arrangeDragging(): void {
    const handle = this.isOpen ? this.overlayEl : this.page;
    if (this.isLocked) this.drawer.disable();
    else if (handle) this.drawer.setDragElement(handle);
  }

  private readonly onKey = ({ key, defaultPrevented }: KeyboardEvent) => {
    const isOnTop = this.isOpen && navigationMgr.getAllOverlays().length === 0;
    if (key === 'Escape' && !defaultPrevented && isOnTop) this.leave();
  };

  /** A page that lives in a view of the phone app is shown again; any other one lies beneath. */
  private leave(): void {
    const { page } = navigationMgr;
    if (vel.native && page?.requiresNativeView && page.data) page.show(page.data);
    else this.close();
  }
}
