/*
 * Draws the fields of the plugin form: first the plugin, then one of its installations, then size
 * and behaviour. The installation field appears once a plugin is set, and choosing a different
 * plugin empties it. For a stored widget only the installation is known at first, so the names of
 * both are looked up, and the plugin is found through the installation.
 */
import { useFormikContext } from 'formik';
import { useMessages } from '../../../toolkit/text/MessageCatalogueContext';
import { AsyncSelectField } from '../../kit/AsyncSelectField';
import { BaseConfigSection, BaseSectionTitle } from '../../kit/ConfigLayout';
import { FormRow } from '../../kit/FormRow';
import { TextField } from '../../kit/TextField';
import { ToggleSwitchField } from '../../kit/ToggleSwitchField';
import { useStoredNames } from '../../kit/useStoredNames';
import {
  loadInstallation,
  loadInstallations,
  loadPluginTypes,
  loadTypeOf,
  type PluginOption,
} from './pluginOptions';

export interface PluginForm {
  /**
   * Not part of the stored values. For a stored installation, toForm puts in an option with an
   * empty value, which stands for a plugin still to be found.
   */
  pluginType: PluginOption | null;
  installationId: PluginOption | null;
  /** In pixels. */
  height?: number;
  heightMobile?: number;
  enableInteraction: boolean;
  /**
   * Keeps its value in the form while interaction is off and its switch is locked, but fromForm
   * then stores scrolling as disabled.
   */
  enableScrolling: boolean;
}

export const hints = {
  scrolling: { content: 'Scrolling: hint', ariaLabel: 'Scrolling: hint in one line' },
  interaction: { content: 'Interaction: hint', ariaLabel: 'Interaction: hint in one line' },
};

/** What a page shows of another service, and what readers can do with it there. */
export function PluginWidgetConfig() {
  const translate = useMessages();
  const { values, initialValues, setFieldValue, setFieldTouched } = useFormikContext<PluginForm>();
  const { pluginType, enableInteraction } = values;
  useStoredNames<PluginOption>('installationId', loadInstallation);
  // Goes by the installation the dialog opened with, since that is the one whose plugin has to be
  // found. The current one may have been changed or emptied in the meantime.
  useStoredNames<PluginOption>('pluginType', () => loadTypeOf(initialValues.installationId?.value ?? ''));

  // An installation belongs to one plugin, so it can't stay when the plugin changes. Its touched
  // mark goes too, so that the emptied field counts as one the user hasn't visited yet.
  const changeType = (type: PluginOption | null) => {
    // Choosing the same plugin again keeps the installation.
    if (type?.value === pluginType?.value) return;
    void setFieldValue('installationId', null);
    void setFieldTouched('installationId', false);
  };
  // As long as the plugin has an empty value, its row is labelled 'Plugin ID' instead of with the
  // plugin's name.
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('Settings')}</BaseSectionTitle>
      <FormRow label="Plugin">
        <AsyncSelectField<PluginOption>
          name="pluginType"
          placeholder="Select Plugin"
          loadOptions={loadPluginTypes}
          onChoice={changeType}
        />
      </FormRow>
      {pluginType && (
        <FormRow label={pluginType.value ? pluginType.label : 'Plugin ID'}>
          <AsyncSelectField<PluginOption>
            // What still comes for the plugin chosen before is of no use.
            key={pluginType.value}
            name="installationId"
            placeholder={translate('Select a <0/>').replace('<0/>', pluginType.label)}
            loadOptions={(query) => loadInstallations(pluginType.value, query)}
          />
        </FormRow>
      )}
      <FormRow label="Height on Desktop">
        <TextField name="height" type="number" min={1} />
      </FormRow>
      <FormRow label="Height on Mobile">
        <TextField name="heightMobile" type="number" min={1} />
      </FormRow>
      <FormRow label="Enable Interaction" hint={hints.interaction}>
        <ToggleSwitchField name="enableInteraction" />
      </FormRow>
      <FormRow label="Enable Scrolling" hint={hints.scrolling}>
        <ToggleSwitchField name="enableScrolling" disabled={!enableInteraction} />
      </FormRow>
    </BaseConfigSection>
  );
}
