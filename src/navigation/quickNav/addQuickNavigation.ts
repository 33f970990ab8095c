import { createElement } from 'react';
import { renderInto } from '../../core/dom/componentRoots';
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { KeyboardQuickNav } from './KeyboardQuickNav';

/** Puts the links with which the keyboard jumps to the parts of the page before everything else. */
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
