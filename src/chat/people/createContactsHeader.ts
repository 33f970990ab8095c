/*
 * Builds the header above the choice of contacts, as a page header for phones or as a panel line
 * for desktops. Both take their title from getContactsTitle and receive the action button
 * ready-made, so the caller creates it first with the same groupMode.
 */
import { api } from '../../core/api/api';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { Header } from '../../toolkit/header/Header';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { createPanelButton, createPanelHeader } from '../createPanelHeader';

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
  const button = createPanelButton(text, onClick);
  if (vel.mobile) {
    // Replaces the classes that createPanelButton set, and the glyph below replaces its text.
    button.className = 'vel-icon right';
    button.textContent = groupMode ? IconGlyph.checkmark : IconGlyph.group;
  }
  const label = i18n.get('widget.chat.conversation.create.group.label');
  // On phones the glyph has taken the place of the words, so in group mode the label carries the
  // text for finishing. In the other cases it names the creation of a group.
  button.ariaLabel = vel.mobile && groupMode ? text : label;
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
export function createDesktopHeader({ groupMode, ...parts }: ContactsHeader): HTMLElement {
  const backLabel = i18n.get('widget.chat.contacts.back');
  return createPanelHeader({ ...parts, title: getContactsTitle(groupMode), backLabel });
}
