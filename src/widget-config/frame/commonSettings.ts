import { array, boolean, mixed, type ObjectShape, string } from 'yup';
import { fromDeviceVisibility, toDeviceVisibility } from '../../content/widgets/settings/deviceVisibility';
import { joinIds, splitIds } from '../../content/widgets/settings/groupList';
import type { WidgetValues } from '../../content/widgets/WidgetConfig';
import type { GroupOption } from '../kit/GroupSelectField';
import { UNNAMED } from '../kit/useStoredNames';
import { GroupVisibilityType } from './GroupVisibilityType';

/** What every dialog asks first: the title, and where and for whom the widget shows. */
export interface CommonSettings {
  widgetTitle?: string;
  webVisibility: boolean;
  mobileVisibility: boolean;
  groupVisibilityType: GroupVisibilityType;
  groupVisibility: GroupOption[];
}

/** The rules for these fields. */
export const commonSettingsSchema = (translate: (id: string) => string): ObjectShape => ({
  widgetTitle: string(),
  webVisibility: boolean(),
  mobileVisibility: boolean(),
  groupVisibilityType: mixed().oneOf(Object.values(GroupVisibilityType)),
  // Without a group, the widget would show to everybody.
  groupVisibility: array().when('groupVisibilityType', ([type], groups) =>
    type === GroupVisibilityType.SELECTED
      ? groups.min(1, translate('You have to select at least one group'))
      : groups,
  ),
});

/** Completes the fields of a dialog; for whom the widget shows follows from the groups. */
export function buildCommonInitialValues<Form extends Partial<CommonSettings>>(form: Form) {
  const complete = { webVisibility: true, mobileVisibility: true, groupVisibility: [], ...form };
  const { ALL, SELECTED } = GroupVisibilityType;
  return { ...complete, groupVisibilityType: complete.groupVisibility.length > 0 ? SELECTED : ALL };
}

export function toCommonSettings(values: WidgetValues = {}): CommonSettings {
  return buildCommonInitialValues({
    widgetTitle: values.widgetTitle ?? '',
    ...fromDeviceVisibility(values.deviceVisibility),
    groupVisibility: splitIds(values.groupVisibility).map((id) => ({ id, label: UNNAMED })),
  });
}

/** What these fields are stored as. */
export function fromCommonSettings(form: CommonSettings, values?: WidgetValues): WidgetValues {
  // To readers, an absent setting and an empty one are the same, so that untouched ones stay as they are.
  const keep = (text: string, stored: string | undefined) => (!text && values ? stored && text : text);
  return {
    widgetTitle: form.widgetTitle || undefined,
    deviceVisibility: keep(toDeviceVisibility(form), values?.deviceVisibility),
    groupVisibility: keep(joinIds(form.groupVisibility) ?? '', values?.groupVisibility),
  };
}
