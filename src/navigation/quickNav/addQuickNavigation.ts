import { createElement } from 'react';
import { renderInto } from '../../core/dom/componentRoots';
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { KeyboardQuickNav } from './KeyboardQuickNav';

/** Puts the keyboard's ways to the parts of the page before all of them. */
export function addQuickNavigation(): void {
  const place = domUtil.createEl('div', 'keyboard-quick-nav');
  navigationMgr.pageHeaderContainer.before(place);
  renderInto(place, createElement(KeyboardQuickNav));
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    addQuickNavigation: typeof addQuickNavigation;
  }
}
