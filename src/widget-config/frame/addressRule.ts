import { string } from 'yup';
import { isUsableAddress } from '../../content/widgets/settings/linkTarget';

/** The rule for an address that readers follow. The function finds the stored one beside it. */
export const addressRule = <Fields>(
  translate: (id: string) => string,
  findStored?: (fields: Fields) => string | undefined,
) =>
  string().test('address', translate('This address can’t be used'), (address, { parent }) =>
    isUsableAddress(address, findStored?.(parent)),
  );
