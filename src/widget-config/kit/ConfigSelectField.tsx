/*
 * Ties a native select to a form field by its name and shows the field's error below it. Option
 * labels are translated as they are drawn, while the form holds the plain option value.
 */
import { useField } from 'formik';
import type { ComponentProps } from 'react';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { FieldComponentWrapper, FieldError, useControl } from './FieldError';

/**
 * Other select attributes pass through, but those from Formik are spread later and win, as does
 * the fixed style. The aria-label is a message id, too.
 */
interface ConfigSelectFieldProps extends Omit<ComponentProps<'select'>, 'ref'> {
  name: string;
  /** The labels are message ids. */
  options: readonly { value: string; label: string }[];
}

/** One choice of a few. */
export function ConfigSelectField({ options, 'aria-label': label, ...attributes }: ConfigSelectFieldProps) {
  const translate = useMessages();
  const [field] = useField<string>(attributes.name);
  const control = useControl(attributes.name);
  return (
    <FieldComponentWrapper>
      <select
        {...control}
        {...attributes}
        {...field}
        aria-label={label && translate(label)}
        style={{ minHeight: 48, textOverflow: 'ellipsis' }}
      >
        {options.map((option) => (
          <option key={option.value} value={option.value}>
            {translate(option.label)}
          </option>
        ))}
      </select>
      <FieldError name={attributes.name} />
    </FieldComponentWrapper>
  );
}
