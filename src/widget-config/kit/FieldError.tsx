import { getIn, useFormikContext } from 'formik';
import styled from 'styled-components';
import { FormErrorText } from '../../toolkit/theme/FormErrorText';
import { useRowId } from './FormRow';

/** The box of a control and of what is wrong with it. "OK" goes to the first control whose box holds an error. */
export const FieldComponentWrapper = styled.div`
  display: flex;
  flex: 1;
  flex-direction: column;
  justify-content: center;
  min-width: 0;
  min-height: 48px;
`;

/** The first text of an error; the parts of a record have errors of their own. */
function findText(error: unknown): string | undefined {
  if (typeof error === 'string') return error;
  // The entries of a list show theirs themselves.
  return error && !Array.isArray(error) ? findText(Object.values(error)[0]) : undefined;
}

/** What is wrong with the field of that path, once it was left or "OK" was pressed. */
function useFieldError(name: string): string | undefined {
  const { errors, touched, submitCount } = useFormikContext();
  const isVisible = submitCount > 0 || Boolean(getIn(touched, name));
  return isVisible ? findText(getIn(errors, name)) : undefined;
}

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

/** The same attributes as select boxes call them. */
export function useSelectControl(name: string) {
  const { id: inputId, 'aria-describedby': errorId, ...others } = useControl(name);
  return { ...others, inputId, 'aria-errormessage': errorId };
}
