/*
 * Maps the stored values of a navigation widget to form fields and back, and draws those fields.
 * The form is filled by toForm, edited through fields that find their value by name, and turned
 * into values to store by fromForm. The names in the switches list therefore have to match the
 * keys of NavigationForm, and the labels need an entry in the dialog's messages.
 */
import { boolean, string } from 'yup';
import type { Navigation } from '../../../content/widgets/navigation/Navigation';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { isOn, keepStored } from '../../frame/keepStored';
import type { ValuesOf, WidgetDialog } from '../../frame/WidgetDialog';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { FormRow } from '../../kit/FormRow';
import { TextField } from '../../kit/TextField';
import { ToggleSwitchField } from '../../kit/ToggleSwitchField';

interface NavigationForm {
  /** The last part of a folder's address. */
  folderId?: string;
  highlightCurrentPage: boolean;
  showIcons: boolean;
  expandableFolders: boolean;
}

const folderHint = { content: 'Which folder', ariaLabel: 'Which folder, in one line' };

/**
 * Each label serves as the text of a row and as a key of messages below, so changing one means
 * changing both.
 */
const switches = [
  { name: 'highlightCurrentPage', label: 'Highlight current page' },
  { name: 'showIcons', label: 'Show icons' },
  { name: 'expandableFolders', label: 'Expandable folders' },
];

function NavigationWidgetConfig() {
  const translate = useMessages();
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('Navigation widget settings')}</BaseSectionTitle>
      <FormRow label="Folder ID" hint={folderHint}>
        <TextField name="folderId" placeholder="Folder ID" autoComplete="off" />
      </FormRow>
      {switches.map(({ name, label }) => (
        <FormRow key={name} label={label}>
          <ToggleSwitchField name={name} />
        </FormRow>
      ))}
    </BaseConfigSection>
  );
}

/** Sets up a part of the menu on a page. */
export const navigationDialog: WidgetDialog<NavigationForm, ValuesOf<typeof Navigation>> = {
  heading: 'Navigation widget',
  messages: {
    'Navigation widget': 'widgets.config.navigation.heading',
    'Navigation widget settings': 'widgets.config.navigation.settings-heading',
    'Folder ID': 'widgets.config.navigation.folder-id.label',
    [folderHint.content]: 'widgets.config.navigation.folder-id.hint',
    [folderHint.ariaLabel]: 'widgets.config.navigation.folder-id.hint.aria-label',
    'Highlight current page': 'widgets.config.navigation.highlight-current-page.label',
    'Show icons': 'widgets.config.navigation.show-icons.label',
    'Expandable folders': 'widgets.config.navigation.expandable-folders.label',
  },
  // A new widget starts with all three switches on. An existing one goes by isOn for each flag, so
  // a flag it lacks is not filled with the default for new widgets.
  toForm: (values) => ({
    folderId: values ? values.rootId : '',
    highlightCurrentPage: !values || isOn(values.highlightCurrentPage),
    showIcons: !values || isOn(values.showIcons),
    expandableFolders: !values || isOn(values.expandableFolders),
  }),
  // The folder ID is stored without surrounding spaces: ' plans ' becomes 'plans'. An emptied
  // field is stored as an empty text, and a missing one as undefined.
  fromForm(form, values) {
    // The function gets isOn as its reader, the same one toForm uses, so a stored flag means the
    // same in both directions.
    const keep = keepStored(values);
    return {
      rootId: form.folderId?.trim(),
      highlightCurrentPage: keep('highlightCurrentPage', form.highlightCurrentPage, isOn),
      showIcons: keep('showIcons', form.showIcons, isOn),
      expandableFolders: keep('expandableFolders', form.expandableFolders, isOn),
    };
  },
  getRules: () => ({
    folderId: string(),
    highlightCurrentPage: boolean(),
    showIcons: boolean(),
    expandableFolders: boolean(),
  }),
  Fields: NavigationWidgetConfig,
};
