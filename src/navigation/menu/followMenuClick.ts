/*
 * Decides what a click on a menu entry does: sign out, open a dialog, open a link outside the app,
 * or go to a page within it. The checks run in that order and the first that fits ends the
 * handling. Everything it needs is read from the anchor's classes and data attributes, so entries
 * made by createMenuLink and by components are treated alike.
 */
import type { MouseEvent as ComponentEvent } from 'react';
import { api } from '../../core/api/api';
import { Spinner } from '../../core/dom/Spinner';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import type { ModuleName } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { openLink } from '../../toolkit/links/openLink';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import { openHere } from '../../toolkit/pages/openHere';
import { defaultOnError } from '../../toolkit/ui/failures';
import { resetUnreadMarker } from './unreadBadge';

/** Entries that desktops answer with a dialog over the page. */
const managers: Record<string, string | undefined> = {
  channels: 'vel.ui.channelManager',
  groups: 'vel.ui.groupManager',
};

/** Follows a click inside a menu entry; true leaves the link to the browser. */
export function onClick(event: MouseEvent): boolean | undefined {
  // The click may land on an icon or text within the link, or on a target that has no closest
  // method.
  const entry = (event.target as Partial<Element> | null)?.closest?.('a');
  if (!entry || opensElsewhere(event)) return undefined;
  const { pageId = '' } = entry.dataset;
  if (!vel.mobile && pageId === 'logout') {
    event.preventDefault();
    event.stopPropagation();
    logOut(entry);
    return undefined;
  }
  // Stands before the branches below, so that entries that open a dialog or an outside link are
  // reset too.
  if (entry.classList.contains('with-unread-count')) resetUnreadMarker(entry);
  const manager = vel.mobile ? undefined : managers[pageId];
  if (manager) {
    event.preventDefault();
    showManager(manager);
    return undefined;
  }
  // The attribute holds the path as written, such as "/admin"; the href property would give the
  // whole address.
  const href = entry.getAttribute('href');
  if (entry.classList.contains('link-external') || href === '/admin') return openOutside(event, entry);
  if (href) {
    event.preventDefault();
    navigationMgr.goTo(href);
  }
  return undefined;
}

/** The same for entries that are components. */
export const onMenuItemClick = ({ nativeEvent }: ComponentEvent): void => void onClick(nativeEvent);

/**
 * Shared by all entries, and set back only when signing out fails.
 */
let isLoggingOut = false;

/** Signs out once, however often people click while that takes its time. */
function logOut(entry: HTMLElement): void {
  if (isLoggingOut) return;
  isLoggingOut = true;
  const spinner = new Spinner({ parent: entry });
  api.logout('clicked the logout page').fail((error) => {
    isLoggingOut = false;
    spinner.wrapper.remove();
    defaultOnError(error);
  });
}

/** Opens where people choose their channels or groups, over the page. */
export function showManager(name: string): void {
  openHere(zarn.load(name as ModuleName) as Promise<PageObject>, (manager) => manager.show());
}

function openOutside(event: MouseEvent, entry: HTMLElement): boolean {
  // Data attributes are strings: a missing navbar setting counts as "true", while a missing
  // basicAuth stays undefined, apart from an explicit "false".
  const { showIosNavbar = 'true', enableBasicAuth } = entry.dataset;
  const options = {
    useDefault: !vel.native || entry.classList.contains('default-link-handling'),
    title: '',
    animation: 'slide-bottom',
    iosNavbar: showIosNavbar === 'true',
    basicAuth: enableBasicAuth === undefined ? undefined : enableBasicAuth === 'true',
  };
  return openLink(options, event);
}
