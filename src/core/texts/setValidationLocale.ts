/** Sets the default messages of form checks, by kind of value and rule. */
export { setLocale as setValidationLocale } from 'yup';
