import styled from 'styled-components';
import { FormErrorText } from '../../toolkit/theme/FormErrorText';
import { useRowId } from './FormRow';
import { useFieldError } from './useFieldError';

/** The box of a control and of what is wrong with it. "OK" goes to the first control whose box holds an error. */
export const FieldComponentWrapper = styled.div`
  display: flex;
  flex: 1;
  flex-direction: column;
  justify-content: center;
  min-width: 0;
  min-height: 48px;
`;

const toId = (name: string) => `${name}-error`;

/** What is wrong with the field of that name. */
export function FieldError({ name }: { name: string }) {
  const error = useFieldError(name);
  return error && <FormErrorText id={toId(name)}>{error}</FormErrorText>;
}

/** The attributes that join a control to its label and its error. */
export function useControl(name: string) {
  const hasError = Boolean(useFieldError(name));
  return {
    id: useRowId(),
    'aria-invalid': hasError || undefined,
    'aria-describedby': hasError ? toId(name) : undefined,
  };
}
