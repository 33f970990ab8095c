import { array, boolean, mixed, type ObjectShape, string } from 'yup';
import { fromDeviceVisibility, toDeviceVisibility } from '../../content/widgets/settings/deviceVisibility';
import { joinIds, splitIds } from '../../content/widgets/settings/groupList';
import type { WidgetValues } from '../../content/widgets/WidgetConfig';
import type { GroupOption } from '../kit/GroupSelectField';
import { UNNAMED } from '../kit/useStoredNames';

/** Whether everybody sees a widget or only the groups chosen for it. It is never stored: the groups tell. */
export const GroupVisibilityType = { ALL: 'all', SELECTED: 'selected' } as const;
export type GroupVisibilityType = (typeof GroupVisibilityType)[keyof typeof GroupVisibilityType];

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

/** The fields for the stored values; for whom the widget shows follows from the groups. */
export function toCommonSettings(values: WidgetValues = {}): CommonSettings {
  const groupVisibility = splitIds(values.groupVisibility).map((id) => ({ id, label: UNNAMED }));
  const { ALL, SELECTED } = GroupVisibilityType;
  return {
    widgetTitle: values.widgetTitle ?? '',
    ...fromDeviceVisibility(values.deviceVisibility),
    groupVisibilityType: groupVisibility.length > 0 ? SELECTED : ALL,
    groupVisibility,
  };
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
