import { useField } from 'formik';
import type { Props } from 'react-select';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { FieldComponentWrapper, FieldError, useSelectControl } from './FieldError';
import type { OptionPage } from './GroupSelectField';
import { SearchSelect } from './SearchSelect';

interface AsyncSelectFieldProps<Option> extends Omit<Props<Option, false>, 'options' | 'value' | 'onChange'> {
  name: string;
  /** Gives what matches the query: all of it, or the page after those that are loaded. */
  loadOptions: (query: string, loaded: readonly Option[]) => Promise<Option[] | OptionPage<Option>>;
  /** Message ids. */
  placeholder?: string;
  'aria-label'?: string;
  hideErrorMessage?: boolean;
  /** Called after another choice. */
  onChoice?: (option: Option | null) => void;
}

/** One choice of many that the server knows. The field holds the whole option, or null. */
export function AsyncSelectField<Option extends object>({
  name,
  loadOptions,
  placeholder,
  'aria-label': label,
  hideErrorMessage,
  onChoice,
  ...others
}: AsyncSelectFieldProps<Option>) {
  const translate = useMessages();
  const [{ value }, , { setValue, setTouched }] = useField<Option | null | undefined>(name);
  const control = useSelectControl(name);
  const load = async (query: string, loaded: readonly unknown[]) => {
    const found = await loadOptions(query, loaded as Option[]);
    return Array.isArray(found) ? { options: found, hasMore: false } : found;
  };
  return (
    <FieldComponentWrapper>
      <SearchSelect<Option>
        {...others}
        {...control}
        {...(placeholder && { placeholder: translate(placeholder) })}
        aria-label={label && translate(label)}
        value={value ?? null}
        loadOptions={load}
        onChange={(option) => {
          void setValue(option);
          onChoice?.(option);
        }}
        onBlur={() => void setTouched(true)}
      />
      {!hideErrorMessage && <FieldError name={name} />}
    </FieldComponentWrapper>
  );
}
