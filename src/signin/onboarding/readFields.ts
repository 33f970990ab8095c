import type { ApiError } from '../../core/errors/ApiError';
import { clearFieldError } from '../../toolkit/forms/fieldError';
import { emailValidation } from '../../toolkit/links/linkPatterns';
import type { FloatingLabelField } from './FloatingLabelField';

/** How a page checks its forms. */
interface FieldRules {
  /** Tells the user what is wrong with a field. */
  complain(error: ApiError, field: FloatingLabelField): false;
  /** Types of the errors about what can be no address and about a missing password. */
  email: string;
  secret: string;
  /** Leaves it to the server what an address may look like that isn't required. */
  trustsOptional?: boolean;
}

/** The value of a field; null when it is empty, false after a complaint about it. */
function checkField(field: FloatingLabelField, rules: FieldRules): string | null | false {
  const value = field.getValue();
  const { type } = field.definition;
  const isTrusted = rules.trustsOptional && !field.required;
  if (type === 'email' && !isTrusted && !emailValidation.test(value)) {
    return rules.complain({ type: rules.email }, field);
  }
  if (type === 'password' && !value) return rules.complain({ type: rules.secret }, field);
  return value || null;
}

/** The values of a form by the names of its fields, without what may stay empty; nothing after a complaint. */
export function readFields(
  fields: FloatingLabelField[],
  rules: FieldRules,
): { [name: string]: string } | undefined {
  clearFieldError(...fields.map(({ field }) => field));
  const values: { [name: string]: string } = {};
  for (const field of fields) {
    if (!field.required && !field.getValue()) continue;
    const value = checkField(field, rules);
    if (value === false) return undefined;
    if (!value) return void rules.complain({ type: 'MissingParameterException' }, field);
    values[field.field.name] = value;
  }
  return values;
}

/** The fields that the server's error is about. */
export function getWrongFields(fields: FloatingLabelField[], { type = '' }: ApiError): FloatingLabelField[] {
  const editable = fields.filter((field) => field.isEditable);
  if (type === 'LoginFailedException') return editable;
  const isAboutSecret = ['InvalidVerificationCodeException', 'InvalidPasswordException'].includes(type);
  return isAboutSecret ? editable.slice(-1) : [];
}
