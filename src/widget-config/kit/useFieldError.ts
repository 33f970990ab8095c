import { getIn, useFormikContext } from 'formik';

/** The first text of an error; the parts of a record have errors of their own. */
function findText(error: unknown): string | undefined {
  if (typeof error === 'string') return error;
  // The entries of a list show theirs themselves.
  return error && !Array.isArray(error) ? findText(Object.values(error)[0]) : undefined;
}

/** What is wrong with the field of that path, once it was left or "OK" was pressed. */
export function useFieldError(name: string): string | undefined {
  const { errors, touched, submitCount } = useFormikContext();
  const isVisible = submitCount > 0 || Boolean(getIn(touched, name));
  return isVisible ? findText(getIn(errors, name)) : undefined;
}
