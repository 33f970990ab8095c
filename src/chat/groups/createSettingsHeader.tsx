import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { Header } from '../../toolkit/header/Header';
import { getPageButtons } from '../../toolkit/header/pageButtons';
import { IconButton } from '../../toolkit/icons/IconButton';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { createPanelButton, createPanelHeader } from '../createPanelHeader';

interface HeaderActions {
  close: (event: Event) => void;
  /** Missing for those who can't change the group. */
  save?: () => void;
}

export interface SettingsHeader {
  element: HTMLElement;
  saveButton?: HTMLButtonElement;
  dispose?: () => void;
}

export const getSettingsTitle = (isAdministered: boolean): string =>
  i18n.get(`widget.chat.group-settings.settings${isAdministered ? '' : '.user'}`);

/** The header of a group's settings: a page header on phones, a line with buttons on desktops. */
export function createSettingsHeader(actions: HeaderActions): SettingsHeader {
  const header = vel.mobile ? createMobileHeader(actions) : createDesktopHeader(actions);
  const saveButton = header.element.querySelector<HTMLButtonElement>('.save, .header-button-groupsettings');
  if (!saveButton) return header;
  saveButton.disabled = true;
  return { ...header, saveButton };
}

function createMobileHeader({ close, save }: HeaderActions): SettingsHeader {
  const label = i18n.get('widget.chat.contacts.done');
  const button = {
    type: 'save right vel-icon',
    text: IconGlyph.checkmark,
    label,
    action: save,
    position: 'right' as const,
    componentElement: (
      <IconButton
        className="header-button-groupsettings"
        tabIndex={0}
        char={IconGlyph.checkmark}
        label={label}
        onClick={save}
      />
    ),
  };
  const header = new Header({
    title: { text: getSettingsTitle(Boolean(save)) },
    buttons: [...getPageButtons(true, close), ...(save ? [button] : [])],
    withLogo: false,
    asOverlay: true,
  });
  return { element: header.getWidget(), dispose: () => header.dispose() };
}

function createDesktopHeader({ close, save }: HeaderActions): SettingsHeader {
  const element = createPanelHeader({
    title: getSettingsTitle(Boolean(save)),
    backLabel: i18n.get('widget.chat.group-settings.back'),
    onClose: close,
    action: save && createPanelButton(i18n.get('widget.chat.group-settings.save'), save, 'save'),
  });
  return { element };
}
