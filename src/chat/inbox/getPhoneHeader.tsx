/*
 * Turns a page's usual header options into those of the inbox on phones. The options that were
 * passed in stay as they are: the result is a new object with another type and title, and with one
 * more button if conversations can be begun. A tap on the title opens a select dialog, whose
 * answer goes to onChoose.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import type { HeaderButton, HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { createHeaderButton } from '../createHeaderButton';
import { getListItems, type ListName } from '../list/ConversationListChooser';

interface InboxHeader {
  listName: ListName;
  onChoose: (listName: ListName) => void;
  /** Begins a new conversation; missing for those who can't. */
  onCreate?: () => void;
}

/** The page's header on phones: its title is the list that is shown, and a tap on it offers the other one. */
export function getPhoneHeader(
  usual: HeaderOptions,
  { listName, onChoose, onCreate }: InboxHeader,
): HeaderOptions {
  const text = getListItems().find(({ value }) => value === listName)?.title;
  const buttons = usual.buttons ?? [];
  return {
    ...usual,
    type: 'dropdown-title-header',
    title: { text, action: () => chooseList(listName, onChoose) },
    buttons: onCreate ? [...buttons, createPhoneButton(onCreate, usual.asOverlay)] : buttons,
  };
}

function createPhoneButton(onCreate: () => void, asOverlay?: boolean): HeaderButton {
  const { isIOS } = appEnvironment;
  // asOverlay comes before the platform: with it the class is "right" even on iOS. Without it iOS
  // gets "left" and the others "right right-2".
  const place = asOverlay ? 'right' : isIOS ? 'left' : 'right right-2';
  return createHeaderButton({
    type: `create-conversation vel-icon ${place}`,
    className: 'header-button-conversation-create',
    glyph: IconGlyph.edit2,
    label: i18n.get('widget.chat.conversation.create.label'),
    action: onCreate,
    position: isIOS ? 'left' : 'right',
  });
}

function chooseList(listName: ListName, onChoose: InboxHeader['onChoose']): void {
  // The list's name serves as the item's id, which is how the dialog's answer can be passed on as
  // a ListName. The list that is shown stays among the items and is only marked by a class.
  const items = getListItems().map(({ value, title }) => ({
    id: value,
    text: title,
    classes: value === listName ? 'active-conversation-item' : undefined,
  }));
  const choose = (_event: Event, id?: string) => onChoose(id as ListName);
  new Dialog({ type: 'select', cssClass: 'direct-chat-actions', items }, choose);
}
