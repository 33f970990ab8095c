/*
 * Renders the avatar button and the panel with the user menu's entries. The session lives outside
 * of React, so a small hook redraws the component on its events, and user and entries are read
 * afresh in each render. `useHeaderPanel` supplies the open state and the refs; the button toggles
 * the panel, and following an entry closes it. The entries stay in the document while the panel is
 * closed, as only its class changes.
 */
import { type KeyboardEvent, type MouseEvent, useEffect, useReducer } from 'react';
import type { MenuNode } from '../../core/records/menu';
import { authMgr } from '../../core/session/authMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { LegacyUserPicture } from '../../toolkit/avatars/LegacyUserPicture';
import { Icon } from '../../toolkit/icons/Icon';
import { onMenuItemClick } from '../menu/followMenuClick';
import { followArrowKeys } from './followArrowKeys';
import { getUserMenuEntries } from './getUserMenuEntries';
import { getUserMenuInfo } from './getUserMenuInfo';
import { useHeaderPanel } from './useHeaderPanel';
import './menu.css';

/** Draws the component anew whenever the session tells something that the user menu shows. */
function useSessionChanges(): void {
  // The count itself is of no interest, but a new value makes React render again. The reducer
  // ignores whatever the event passes along.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const events = ['rightsChanged', 'menuChanged', 'userInfoChanged'] as const;
    const removers = events.map((event) => authMgr.on(event, redraw));
    // `on` returns a function that removes the listener. Without these calls, the listeners would
    // outlive the component.
    return () => {
      for (const remove of removers) remove();
    };
  }, []);
}

/** The user's picture, which opens the user menu. */
export function UserSettingsMenu() {
  // Has to stay, though it returns nothing: without it, a new name, picture or right would not
  // show until something else causes a render.
  useSessionChanges();
  const translate = useTranslate();
  const { button, panel, isOpen, toggle, close, holder } = useHeaderPanel<HTMLButtonElement>({
    eventName: 'mousedown',
  });
  const user = authMgr.getUser();
  // The button passes on arrow keys only while the panel is open, so that a closed menu doesn't
  // take the focus. The panel handles those that bubble up from its entries.
  return (
    <div data-menu-item-id="user-settings" {...holder}>
      <button
        ref={button}
        type="button"
        className="user-menu-btn"
        aria-label={translate('menu.dropdown')}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        onClick={toggle}
        onKeyDown={(event) => isOpen && followArrowKeys(event, panel.current)}
      >
        {user && <LegacyUserPicture user={user} size={35} />}
        <Icon name="dropdownArrow" />
      </button>
      <div
        ref={panel}
        className={isOpen ? 'header-panel menu-list open' : 'header-panel menu-list'}
        role="menu"
        aria-label={translate('menu.title')}
        tabIndex={-1}
        onKeyDown={(event) => followArrowKeys(event, panel.current)}
      >
        {getUserMenuEntries().map((entry, position) =>
          entry.id === 'divider' ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: rules have nothing else of their own.
            <hr key={position} className="item" />
          ) : (
            <UserMenuEntry key={entry.id} entry={entry} onFollow={close} />
          ),
        )}
      </div>
    </div>
  );
}

function UserMenuEntry({ entry, onFollow }: { entry: MenuNode; onFollow: () => void }) {
  const { id, link, target, title } = entry;
  const translate = useTranslate();
  const isProfile = id === 'profile';
  // The profile entry ignores its own title, which is a mere space on desktops. Others use theirs
  // if they have one: groups bring a title, while bookmarks fall back to `menu.bookmarks`.
  const text = isProfile ? translate('menu.profile') : (title ?? translate(`menu.${id}`));
  const { name, credentialsText } = getUserMenuInfo();

  const follow = (event: MouseEvent) => {
    // The click is handled as a menu click first, and then the panel closes.
    onMenuItemClick(event);
    onFollow();
  };
  // Browsers follow a focused link on Enter but not on the space bar, which a menu item should
  // obey as well.
  const followBySpace = (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== ' ') return;
    // Keeps the space bar from scrolling the page.
    event.preventDefault();
    // Sends a real click, so the key takes the same way through `follow` as the mouse does.
    event.currentTarget.click();
  };
  return (
    <a
      className="item"
      role="menuitem"
      tabIndex={0}
      href={link}
      target={target}
      data-menu-item-id={id}
      data-page-id={id}
      aria-label={isProfile ? [text, name, credentialsText].filter(Boolean).join(', ') : undefined}
      onClick={follow}
      onKeyDown={followBySpace}
    >
      {isProfile ? (
        <>
          <strong className="name">{name || text}</strong>
          <small className="credentials">{credentialsText}</small>
        </>
      ) : (
        text
      )}
    </a>
  );
}
