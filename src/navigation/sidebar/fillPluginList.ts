/*
 * Rebuilds the sidebar's list from the menu. Each menu node becomes an entry, takes a subtitle if
 * the edition has one for it, and as a news page may be followed by a list of its channels. What
 * stands below depends on the session: with a user, the entries of the user menu if the sidebar is
 * their place; without one, the hint to sign in and, depending on platform and layout, an entry
 * about the app. A category is ended at the last link that is in the list at that moment, so the
 * order of the steps matters.
 */
import { element } from '../../core/dom/element';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { MenuNode } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { isNotificationCenterEnabled } from '../../core/session/enabledFeatures';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { getPublicLoginHint } from '../../toolkit/ui/publicLogin';
import { getUserMenuEntries } from '../header/getUserMenuEntries';
import { isUserMenuIconRow, isUserMenuInSidebar } from '../header/userMenuPlace';
import { renderItem } from '../menu/renderItem';
import { SidebarChannelListVisibility } from '../menu/SidebarChannelListVisibility';
import { ChannelList } from './ChannelList';

/** Fills the sidebar's list anew: the branch's menu, and below it what belongs to the user, or the way to sign in. */
export function fillPluginList(list: HTMLElement, menu: MenuNode[], onChannelsLoaded: () => void): void {
  list.replaceChildren();
  for (const node of menu) addEntry(node, list, onChannelsLoaded);
  if (authMgr.hasUser()) {
    if (isUserMenuInSidebar() && !isUserMenuIconRow()) {
      endCategory(list);
      for (const entry of getUserMenuEntries()) renderItem(entry, { parent: list, preferLightIcon: true });
    }
    return;
  }
  endCategory(list);
  const signInHint = getPublicLoginHint({ buttonClass: vel.mobile ? 'neutral' : 'positive' });
  // In this layout the entry about the app comes below the hint instead of above it, and it
  // doesn't end a category of its own.
  if (isUserMenuIconRow() && isNotificationCenterEnabled()) {
    const about = renderAboutItem();
    about.classList.add('sticky-info');
    list.append(signInHint, about);
    return;
  }
  if (!appEnvironment.isAndroid) {
    list.append(renderAboutItem());
    endCategory(list);
  }
  list.append(signInHint);
}

function addEntry(node: MenuNode, list: HTMLElement, onChannelsLoaded: () => void): void {
  const entry = renderItem(node, { parent: list, preferLightIcon: vel.mobile });
  // This has to come before the subtitle, which is appended as a further child: the title is
  // looked for in the entry's last child.
  if (vel.isPublic && !authMgr.hasUser() && entry === list.firstElementChild) nameFirstEntry(entry);
  addSubtitle(node, entry);
  const { restrictedPluginID, sidebarChannelList } = node;
  if (restrictedPluginID !== 'news' || sidebarChannelList === SidebarChannelListVisibility.NEVER) return;
  if (vel.touch && sidebarChannelList === SidebarChannelListVisibility.ACTIVE) {
    entry.classList.add('with-channels-when-selected');
  }
  // The channels go directly behind their entry, since markCurrentEntry takes the element before
  // the channel list for the news page.
  const channels = new ChannelList(node, onChannelsLoaded);
  list.append(channels.element);
  channels.fill();
}

/** The edition may describe entries; a text in double braces is the key of a translation. */
function addSubtitle({ id }: MenuNode, entry: HTMLElement): void {
  const text = appEnvironment.getWhitelabelOption('sidebarSubtitles')?.[id];
  if (!text) return;
  // The braces must enclose the whole text: "{{ news.hint }}" gives the key "news.hint", while
  // "See {{news.hint}}" is shown as it stands. Braces with nothing but blanks between them give no
  // key either, so that text is shown unchanged, too.
  const key = /^{{(.+)}}$/.exec(text)?.[1].trim();
  entry.classList.add('with-subtitle');
  entry.append(element('span', 'subtitle', [key ? i18n.get(key) : text]));
}

/** The entry that leads to what the app says of itself. */
function renderAboutItem(): HTMLElement {
  const config = { icon: IconGlyph.info };
  return renderItem({ id: 'about', config, marker: authMgr.isUpdateAvailable() }, { preferLightIcon: true });
}

function endCategory(list: HTMLElement): void {
  // A list without a link of its own is left as it is.
  list.querySelector(':scope > a:last-of-type')?.classList.add('last-of-category');
}

/** The public area's first page may have no title; it then bears the app's name. */
function nameFirstEntry(entry: HTMLElement): void {
  const title = entry.lastChild;
  if (title instanceof Text && !title.data.trim()) title.data = i18n.get('app.title');
}
