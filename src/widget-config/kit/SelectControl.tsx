import type { Ref } from 'react';
import Select, { type GroupBase, type Props, type SelectInstance } from 'react-select';
import { getSelectLook } from './selectLook';

interface SelectOption {
  value: string;
  label: string;
}

interface SelectControlProps<Option extends { value: unknown }>
  extends Omit<Props<Option, false>, 'value' | 'defaultValue' | 'onChange' | 'options'> {
  options: readonly Option[];
  /** Values of options. */
  value?: Option['value'] | null;
  defaultValue?: Option['value'];
  /** Gets the chosen option's value; none when the choice is taken back. */
  onChange?: (value: Option['value'] | undefined) => void;
  /** Receives the running select box. */
  selectRef?: Ref<SelectInstance<Option, false, GroupBase<Option>>>;
}

/** A select box that is told of values alone. Whatever else it is given goes to the box. */
export function SelectControl<Option extends { value: unknown } = SelectOption>({
  options,
  value,
  defaultValue,
  onChange,
  selectRef,
  components,
  styles,
  ...others
}: SelectControlProps<Option>) {
  const look = getSelectLook<Option>();
  const find = (wanted: Option['value']) => options.find((option) => option.value === wanted) ?? null;
  return (
    <Select<Option, false>
      {...look}
      isSearchable={false}
      {...others}
      ref={selectRef}
      components={{ ...look.components, ...components }}
      styles={{ ...look.styles, ...styles }}
      options={options}
      // Without a value, the box keeps its choice itself.
      value={value === undefined ? undefined : find(value)}
      defaultValue={defaultValue === undefined ? undefined : find(defaultValue)}
      onChange={(option) => onChange?.(option?.value)}
    />
  );
}
