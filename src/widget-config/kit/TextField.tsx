import { useField } from 'formik';
import type { ComponentProps } from 'react';
import styled from 'styled-components';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { FieldComponentWrapper, FieldError, useControl } from './FieldError';

const TextInput = styled.input<{ $isInline?: boolean }>`
  min-height: 48px;

  &:placeholder-shown {
    text-overflow: ellipsis;
  }

  /* Nearly looks like text until it is turned to. */
  ${({ $isInline }) => $isInline && '&:not(:hover, :focus, [aria-invalid]) { border-color: var(--line); }'}
`;

const TextArea = styled.textarea`
  height: 100px;
  min-height: 48px;
  max-height: 500px;
`;

interface TextFieldProps extends Omit<ComponentProps<'input'>, 'ref'> {
  name: string;
  /** For rows of a list, which would be all boxes otherwise. */
  isInline?: boolean;
}

/** A text or a number. The placeholder and the accessible name are message ids. */
export function TextField({ isInline, placeholder, 'aria-label': label, ...attributes }: TextFieldProps) {
  const translate = useMessages();
  const [field] = useField<string | number | undefined>(attributes);
  const control = useControl(attributes.name);
  return (
    <FieldComponentWrapper>
      <TextInput
        {...control}
        {...attributes}
        {...field}
        $isInline={isInline}
        value={field.value ?? ''}
        placeholder={placeholder && translate(placeholder)}
        aria-label={label && translate(label)}
      />
      <FieldError name={attributes.name} />
    </FieldComponentWrapper>
  );
}

/** A text of several lines. */
export function TextAreaField(attributes: Omit<ComponentProps<'textarea'>, 'ref'> & { name: string }) {
  const [field] = useField<string | undefined>(attributes.name);
  const control = useControl(attributes.name);
  return (
    <FieldComponentWrapper>
      <TextArea {...control} {...attributes} {...field} value={field.value ?? ''} />
      <FieldError name={attributes.name} />
    </FieldComponentWrapper>
  );
}
