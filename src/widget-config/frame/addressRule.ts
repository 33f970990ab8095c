import { string } from 'yup';
import { sanitizeURL } from '../../core/dom/sanitize';

/** The rule for an address that readers follow. */
export const addressRule = (translate: (id: string) => string) =>
  string().test(
    'address',
    translate('This address can’t be used'),
    (address) => !address || sanitizeURL(address) !== '',
  );
