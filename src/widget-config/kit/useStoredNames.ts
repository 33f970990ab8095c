import { useFormikContext } from 'formik';
import { useEffect } from 'react';
import { useMessages } from '../../toolkit/text/MessageCatalogueContext';
import { useFieldUpdate } from './useFieldUpdate';

/** Stands in place of a name that only the server knows. */
export const UNNAMED = '…';

type Named = { label: string };

/**
 * Gives the option that a field was stored with, or each of its options, the name that `load` finds. What can't be read
 * stays chosen and shows as "Not Available".
 */
export function useStoredNames<Option extends Named>(
  name: string,
  load: (option: Option) => PromiseLike<Partial<Option>>,
): void {
  const translate = useMessages();
  const { getFieldMeta } = useFormikContext();
  const update = useFieldUpdate<Option | Option[] | null>(name);
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is chosen later brings its name along.
  useEffect(() => {
    const { value } = getFieldMeta<Option | Option[] | null>(name);
    for (const option of Array.isArray(value) ? value : [value]) {
      if (option?.label !== UNNAMED) continue;
      const rename = (found: Partial<Option>) => {
        const change = (current: Option) => (current === option ? { ...option, ...found } : current);
        update((current) => (Array.isArray(current) ? current.map(change) : current && change(current)));
      };
      load(option).then(rename, () => rename({ label: translate('Not Available') } as Partial<Option>));
    }
  }, []);
}
