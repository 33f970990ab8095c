import type { Ref } from 'react';
import {
  components,
  type GroupBase,
  type MenuProps,
  type Props,
  type SelectInstance,
  type Theme,
} from 'react-select';
import { usePanel } from '../dialog/usePanel';
import { Icon } from '../icons/Icon';
import './select.css';

/** The open list; Escape and the way back close it, and not the dialog that it is in. */
function Menu<Option, IsMulti extends boolean, Group extends GroupBase<Option>>(
  props: MenuProps<Option, IsMulti, Group>,
) {
  usePanel(true, props.selectProps.onMenuClose);
  return <components.Menu {...props} />;
}

/** Parts that replace the select control's own: a small arrow, and no line before it. */
export const selectComponents = {
  Menu,
  DropdownIndicator: () => <Icon name="dropdownArrow" className="select-arrow" />,
  IndicatorSeparator: () => null,
};

/** Gives the select control the colours and the height of the other fields. */
export const selectTheme = (theme: Theme): Theme => ({
  borderRadius: 3,
  spacing: { ...theme.spacing, controlHeight: 44 },
  colors: {
    ...theme.colors,
    primary: 'var(--accent-strong)',
    primary25: 'var(--surface-sunken)',
    primary50: 'var(--line)',
    neutral0: 'var(--surface)',
    neutral20: 'var(--line-strong)',
    neutral30: 'var(--ink-soft)',
    neutral50: 'var(--ink-faint)',
    neutral80: 'var(--ink)',
  },
});

const readLabel = ({ label = '' }) => label;

/** The control's own words for screen readers are English ones; instead, it reads the options. */
export const selectAnnouncements = {
  ariaLiveMessages: { guidance: () => '', onFilter: () => '', onFocus: readLabel, onChange: readLabel },
  screenReaderStatus: ({ count }: { count: number }) => String(count),
};

/** An option's label on one line. */
export function formatEllipsisOptionLabel({ label }: { label: string }) {
  return <div className="select-label">{label}</div>;
}

interface DropdownProps<Option> extends Props<Option, false> {
  options: readonly Option[];
  preselectFirstOption?: boolean;
  selectRef?: Ref<SelectInstance<Option, false, GroupBase<Option>>>;
}

/** A select control for one choice of a few: the given properties, with these defaults. */
export function getDropdownSelectProps<Option extends { label: string }>({
  preselectFirstOption,
  selectRef,
  components: ownComponents,
  ...others
}: DropdownProps<Option>) {
  return {
    defaultValue: preselectFirstOption ? others.options[0] : undefined,
    ref: selectRef,
    components: { ...selectComponents, ...ownComponents },
    theme: selectTheme,
    isClearable: false,
    isSearchable: false,
    formatOptionLabel: formatEllipsisOptionLabel,
    ...selectAnnouncements,
    ...others,
  };
}
