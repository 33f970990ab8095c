import { domUtil } from '../../core/dom/domUtil';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { name } from '../../toolkit/names/names';
import { renderItem } from '../menu/renderItem';
import { getUserMenuEntries } from './getUserMenuEntries';
import { isUserMenuIconRow } from './userMenuPlace';

/** Fills the list of the user menu anew. */
export function fillUserMenuList(list: HTMLElement): void {
  const hideTitle = isUserMenuIconRow();
  list.replaceChildren(...getUserMenuEntries().map((entry) => renderItem(entry, { hideTitle })));
  const profile = vel.mobile ? null : list.querySelector('[data-page-id="profile"]');
  if (profile) describeUser(profile);
}

/** Shows who is signed in, and under which name; screen readers also say where the entry leads. */
function describeUser(entry: Element): void {
  const user = authMgr.getUser();
  const profile = i18n.get('menu.profile');
  const userName = user && name(user, null);
  const credentials = [authMgr.getUserName(), authMgr.getPrimaryEmailAddress()].filter(Boolean).join(' / ');
  entry.ariaLabel = [profile, userName, credentials].filter(Boolean).join(', ');
  domUtil.createEl('strong', 'name', null, null, entry).textContent = userName || profile;
  if (credentials) domUtil.createEl('small', 'credentials', null, null, entry).textContent = credentials;
}
