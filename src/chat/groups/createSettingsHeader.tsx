/*
 * Creates the header of the group settings in one of two forms, chosen by vel.mobile, and gives
 * both the same shape for the caller. Whether a save action is passed decides two things: the
 * title and whether there is a save button at all. The caller gets that button back to switch it
 * on, because it starts disabled.
 */
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { Header } from '../../toolkit/header/Header';
import { getPageButtons } from '../../toolkit/header/pageButtons';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { createHeaderButton } from '../createHeaderButton';
import { createPanelButton, createPanelHeader } from '../createPanelHeader';
import { getText } from './getText';

interface HeaderActions {
  close: (event: Event) => void;
  /** Missing for those who can't change the group. */
  save?: () => void;
}

/**
 * saveButton is missing when there is no save action, and dispose exists just for the mobile
 * header, so callers must allow for both.
 */
export interface SettingsHeader {
  element: HTMLElement;
  saveButton?: HTMLButtonElement;
  dispose?: () => void;
}

export const getSettingsTitle = (isAdministered: boolean): string =>
  getText(`settings${isAdministered ? '' : '.user'}`);

/** The header of a group's settings: a page header on phones, a line with buttons on desktops. */
export function createSettingsHeader(actions: HeaderActions): SettingsHeader {
  const header = vel.mobile ? createMobileHeader(actions) : createDesktopHeader(actions);
  // One selector serves both forms: the desktop button is created with 'save', the mobile one with
  // 'header-button-groupsettings'.
  const saveButton = header.element.querySelector<HTMLButtonElement>('.save, .header-button-groupsettings');
  if (!saveButton) return header;
  saveButton.disabled = true;
  return { ...header, saveButton };
}

function createMobileHeader({ close, save }: HeaderActions): SettingsHeader {
  // Stays undefined without a save action, and the button list below then holds just the page
  // buttons.
  const button =
    save &&
    createHeaderButton({
      type: 'save right vel-icon',
      className: 'header-button-groupsettings',
      glyph: IconGlyph.checkmark,
      label: i18n.get('widget.chat.contacts.done'),
      action: save,
    });
  const header = new Header({
    title: { text: getSettingsTitle(Boolean(save)) },
    buttons: [...getPageButtons(true, close), ...(button ? [button] : [])],
    withLogo: false,
    asOverlay: true,
  });
  // The arrow function keeps the header as the receiver when dispose is called on its own.
  return { element: header.getWidget(), dispose: () => header.dispose() };
}

function createDesktopHeader({ close, save }: HeaderActions): SettingsHeader {
  const element = createPanelHeader({
    title: getSettingsTitle(Boolean(save)),
    backLabel: getText('back'),
    onClose: close,
    action: save && createPanelButton(getText('save'), save, 'save'),
  });
  return { element };
}
