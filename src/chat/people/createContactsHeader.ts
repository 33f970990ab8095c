import { api } from '../../core/api/api';
import { domUtil } from '../../core/dom/domUtil';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { Header } from '../../toolkit/header/Header';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';

const { createEl } = domUtil;

interface ContactsHeader {
  groupMode: boolean;
  onClose: (event: Event) => void;
  action: HTMLElement;
}

export const getContactsTitle = (groupMode: boolean): string =>
  i18n.get(groupMode ? 'widget.chat.contacts.title.multiple' : 'widget.chat.contacts.title');

/** Leads from the choice of one colleague to that of a group, and from there to the conversation. */
export function createActionButton(groupMode: boolean, onClick: () => void): HTMLButtonElement {
  const text = i18n.get(groupMode ? 'widget.chat.contacts.done' : 'widget.chat.contacts.group');
  const label = i18n.get('widget.chat.conversation.create.group.label');
  const glyph = groupMode ? IconGlyph.checkmark : IconGlyph.group;
  const button = createEl('button', vel.mobile ? 'vel-icon right' : 'light no-styles text-button', null, {
    type: 'button',
    'aria-label': vel.mobile && groupMode ? text : label,
  });
  button.textContent = vel.mobile ? glyph : text;
  button.addEventListener('click', onClick);
  return button;
}

/** The page header on phones. */
export function createMobileHeader(
  { groupMode, onClose, action }: ContactsHeader,
  onSearch: () => void,
): Header {
  const search = {
    type: 'vel-icon right right-2',
    text: IconGlyph.search,
    label: i18n.get('chat.inbox.search'),
    action: onSearch,
  };
  return new Header({
    title: { text: getContactsTitle(groupMode) },
    buttons: [{ action: onClose }, action, ...(api.search.available ? [search] : [])],
    withLogo: false,
    asOverlay: true,
    bypassComponents: true,
  });
}

/** The line above the list on desktops. */
export function createDesktopHeader({ groupMode, onClose, action }: ContactsHeader): HTMLElement {
  const header = createEl('div', 'header');
  const label = { type: 'button', 'aria-label': i18n.get('widget.chat.contacts.back') };
  const back = createEl('button', 'light no-styles vel-icon', IconGlyph.backIOS, label, header);
  back.addEventListener('click', onClose);
  createEl('strong', 'title', null, null, header).textContent = getContactsTitle(groupMode);
  header.append(action);
  return header;
}
