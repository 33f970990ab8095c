import type { KeyboardEvent, MouseEvent } from 'react';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { blur } from '../../core/dom/blur';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { authMgr } from '../../core/session/authMgr';
import { isMegaMenuEnabled } from '../../core/session/enabledFeatures';
import { useTranslate } from '../../core/slots/i18nSlot';
import { focusQuickNavArea, type QuickNavArea } from './focusQuickNavArea';
import './keyboardQuickNav.css';

interface QuickNavEntry {
  name: 'content' | 'header' | 'sidebar' | 'settings';
  /** The part of the page that it leads to; without one it leads to the settings. */
  area?: QuickNavArea;
}

function getEntries(): QuickNavEntry[] {
  // The older header consists of the menu alone. To look for an element of that id could find one in a post.
  const hasHeader = navigationMgr.pageHeaderContainer.id === 'header';
  const entries: QuickNavEntry[] = [
    { name: 'content', area: 'content' },
    { name: 'header', area: hasHeader ? 'header' : 'menu' },
    { name: 'sidebar', area: isMegaMenuEnabled() ? 'mega-menu' : 'sidebar' },
  ];
  return authMgr.hasUser() ? [...entries, { name: 'settings' }] : entries;
}

/** The links that the keyboard reaches first on desktops: each jumps to a part of the page. */
export function KeyboardQuickNav() {
  const translate = useTranslate();
  const follow = (event: KeyboardEvent | MouseEvent, area?: QuickNavArea) => {
    if (!a11yUtil.isTriggerEvent(event)) return;
    event.preventDefault();
    if (!area && navigationMgr.getCurrentURL() !== 'settings') navigationMgr.goTo('/settings');
    focusQuickNavArea(area);
  };
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: Escape leaves any of the links.
    <div className="keyboard-quick-nav--wrapper" onKeyDown={({ key }) => key === 'Escape' && blur()}>
      <nav className="keyboard-quick-nav--list" aria-label={translate('KeyboardQuickNav.title')}>
        {getEntries().map(({ name, area }) => (
          <a
            key={name}
            className="keyboard-quick-nav--item text-color"
            href={area ? `#${area}` : '/settings'}
            aria-label={translate(`KeyboardQuickNav.${name}.label`)}
            onClick={(event) => follow(event, area)}
            onKeyDown={(event) => follow(event, area)}
          >
            {translate(`KeyboardQuickNav.${name}.title`)}
          </a>
        ))}
      </nav>
    </div>
  );
}
