/*
 * Renders one radio button with its text, bound to a Formik field that it shares with the others
 * of the same `name`.
 */
import { useField } from 'formik';
import styled from 'styled-components';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';

/**
 * The label encloses the input, so a click on the text chooses it without any id.
 */
const Option = styled.label`
  display: flex;
  align-items: center;
  gap: var(--space-2);
  min-height: 44px;
  cursor: pointer;

  input {
    flex: none;
    margin: 0;
  }
`;

interface RadioFieldProps {
  name: string;
  value: string;
  /** Message id. */
  label: string;
}

/** One of the choices for a field. */
export function RadioField({ name, value, label }: RadioFieldProps) {
  const translate = useMessages();
  const [field] = useField<string>({ name, value, type: 'radio' });
  return (
    <Option>
      <input type="radio" {...field} />
      {translate(label)}
    </Option>
  );
}
