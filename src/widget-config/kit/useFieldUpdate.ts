import { useFormikContext } from 'formik';
import { useCallback } from 'react';
import { flushSync } from 'react-dom';

/**
 * Changes a field by what it holds by then, for what arrives later: a name from the server, or an upload, whose row may
 * have moved meanwhile.
 */
export function useFieldUpdate<Value>(name: string): (update: (current: Value) => Value) => void {
  const { setFieldValue } = useFormikContext();
  return useCallback(
    // Drawn at once, so that the next update finds it.
    (update) => flushSync(() => void setFieldValue(name, update)),
    [name, setFieldValue],
  );
}
