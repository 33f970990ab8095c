import type { ComponentType } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import './keyboardQuickNav.css';

function skipToContent(): void {
  const { page } = navigationMgr;
  (page?.scroller ?? page?.widget)?.focus({ preventScroll: true });
}

/** The first thing that the keyboard reaches on desktops: the way past header and menu. */
export function KeyboardQuickNav() {
  const translate = useTranslate();
  return (
    <button type="button" className="keyboard-quick-nav--item" onClick={skipToContent}>
      {translate('KeyboardQuickNav.content.title')}
    </button>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    KeyboardQuickNav: ComponentType;
  }
}
