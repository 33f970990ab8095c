/*
 * Renders the fields that all widgets share: the title, the devices and, for users who may decide
 * it, the groups. The section takes no props, because its fields are bound by name to the Formik
 * form around it, so it has to stand inside a form whose values include the common settings. Its
 * heading comes from the message catalogue of the surrounding context.
 */
import { useFormikContext } from 'formik';
import { useEffect } from 'react';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { BaseConfigSection, BaseSectionTitle } from '../kit/ConfigLayout';
import { DeviceCheckboxField } from '../kit/DeviceCheckboxField';
import { FormRow } from '../kit/FormRow';
import { GroupSelectField } from '../kit/GroupSelectField';
import { RadioField } from '../kit/RadioField';
import { TextField } from '../kit/TextField';
import { useStoredNames } from '../kit/useStoredNames';
import { type CommonSettings, GroupVisibilityType } from './commonSettings';
import { canConfigureWidgets, loadGroupName, loadGroupOptions } from './options';

const devicesHint = {
  content: 'Set on which devices <0/>this widget should be visible.',
  ariaLabel: 'Hint: Set on which devices this widget should be visible.',
};

/** What every widget can be set to: its title, and where and for whom it shows. */
export function GeneralSettingsSection() {
  const translate = useMessages();
  return (
    <BaseConfigSection>
      <BaseSectionTitle>{translate('General')}</BaseSectionTitle>
      <FormRow label="Title">
        <TextField name="widgetTitle" autoComplete="off" />
      </FormRow>
      <FormRow label="Device visibility" hint={devicesHint} asGroup>
        <DeviceCheckboxField name="webVisibility" device="desktop" />
        <DeviceCheckboxField name="mobileVisibility" device="mobile" />
      </FormRow>
      {canConfigureWidgets() && <GroupVisibility />}
    </BaseConfigSection>
  );
}

/**
 * The hooks run only where this is rendered. For users who may not choose groups, no names are
 * loaded and the stored groups stay in the form untouched.
 */
function GroupVisibility() {
  const { values, setFieldValue } = useFormikContext<CommonSettings>();
  const isSelected = values.groupVisibilityType === GroupVisibilityType.SELECTED;
  // Stored groups come into the form as bare ids with a placeholder label; loadGroupName finds the
  // name for an id.
  useStoredNames('groupVisibility', loadGroupName);
  // The type itself is not stored, only the groups are. If groups 4 and 7 stayed in the field
  // after a change to "For all users", they would be saved and the widget would still be limited
  // to them. Going back to selected groups therefore starts with an empty list.
  useEffect(() => {
    if (!isSelected) void setFieldValue('groupVisibility', []);
  }, [isSelected, setFieldValue]);

  return (
    <FormRow label="Visibility in the app" asGroup wrapContent>
      <div style={{ width: '100%' }}>
        <RadioField name="groupVisibilityType" value={GroupVisibilityType.ALL} label="For all users" />
        <RadioField
          name="groupVisibilityType"
          value={GroupVisibilityType.SELECTED}
          label="For selected groups"
        />
        {isSelected && (
          <GroupSelectField
            name="groupVisibility"
            loadGroups={loadGroupOptions}
            placeholder="Search groups..."
            removeItemLabel="Remove group from selection"
            loadingMessage="Loading groups..."
            noOptionsMessage="No groups found."
          />
        )}
      </div>
    </FormRow>
  );
}
