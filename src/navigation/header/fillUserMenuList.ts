/*
 * Replaces the entries of a given list with those for the current user and device. On desktops it
 * then adds the user's name and credentials to the profile entry. As the old entries are thrown
 * away first, repeated calls don't pile up names.
 */
import { element } from '../../core/dom/element';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { renderItem } from '../menu/renderItem';
import { getUserMenuEntries } from './getUserMenuEntries';
import { getUserMenuInfo } from './getUserMenuInfo';
import { isUserMenuIconRow } from './userMenuPlace';

/** Fills the list of the user menu anew. */
export function fillUserMenuList(list: HTMLElement): void {
  const hideTitle = isUserMenuIconRow();
  list.replaceChildren(...getUserMenuEntries().map((entry) => renderItem(entry, { hideTitle })));
  // Missing when the profile is disabled, so the result may be null on desktops, too.
  const profile = vel.mobile ? null : list.querySelector('[data-page-id="profile"]');
  if (profile) describeUser(profile);
}

/** Shows who is signed in; screen readers also say where the entry leads. */
function describeUser(entry: Element): void {
  const profile = i18n.get('menu.profile');
  const { name, credentialsText } = getUserMenuInfo();
  entry.ariaLabel = [profile, name, credentialsText].filter(Boolean).join(', ');
  // Without a name, the word for the profile stands in, so the entry is never blank.
  entry.append(element('strong', 'name', [name || profile]));
  if (credentialsText) entry.append(element('small', 'credentials', [credentialsText]));
}
