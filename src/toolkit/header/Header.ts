import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { createLegacyHeader } from './createLegacyHeader';
import type { HeaderOptions } from './HeaderOptions';
import { hasNewHeader } from './hasNewHeader';
import { PageHeaderWrapper } from './PageHeaderWrapper';
import './header.css';
import './headerButtons.css';
import './headerLogo.css';

/**
 * The bar that heads a page or an overlay: its title, its buttons and the branch's logo. The same options make a header
 * of components (`PageHeaderWrapper`) or, where the newer header is off, one of plain elements (`createLegacyHeader`).
 */
export class Header {
  readonly options: HeaderOptions & { isMainPage: boolean };
  private readonly usesComponents: boolean;
  private widget?: HTMLElement;
  private wrapper?: PageHeaderWrapper;

  constructor(options: HeaderOptions = {}) {
    const isBypassed = options.bypassComponents === true;
    this.options = { ...options, isMainPage: navigationMgr.isMainPage(navigationMgr.page) };
    this.usesComponents = hasNewHeader() && !(isBypassed && vel.mobile);
    if (this.usesComponents && !isBypassed && options.asOverlay === undefined) {
      throw new Error('The header option `asOverlay` must not be empty!');
    }
  }

  /** The header's element, built on first use. */
  getWidget(): HTMLElement {
    this.widget ??= this.build();
    return this.widget;
  }

  dispose(): void {
    this.wrapper?.dispose();
  }

  private build(): HTMLElement {
    if (!this.usesComponents) return createLegacyHeader(this.options);
    this.wrapper = new PageHeaderWrapper(this.options);
    return this.wrapper.getWidget();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.Header': typeof Header;
  }
}
zarn.setModule('vel.ui.widget.Header', Header);
export default Header;
