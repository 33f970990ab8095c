import { emailValidation } from '../../../toolkit/links/linkPatterns';
import type { LoginView } from '../LoginView';
import { _onError } from './onError';

/**
 * The value of a field, false after a complaint about it. Empty names, and texts for which there is no error type, are
 * nothing to complain about.
 */
export function _checkInput(view: LoginView, name: string, errorType?: string): string | false {
  const field = view.fields[name];
  if (!field) return false;
  const { type } = field.definition;
  // Soft keyboards put a blank after the words that they complete.
  const value = type === 'password' ? field.input.value : field.input.value.trim();
  if (type === 'email') {
    return emailValidation.test(value) ? value : _onError({ type: 'login.email-input' }, field);
  }
  if (value || type === 'person' || (type === 'text' && !errorType)) return value;
  return _onError({ type: errorType ?? `${view.name.split('_')[0]}.password-input` }, field);
}
