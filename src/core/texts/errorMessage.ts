/*
 * Turns an error into the sentence that the user reads. The error's details, the platform and the
 * branch's password policy first decide on a suffix and on the values for the placeholders. The
 * dictionary is then asked for a text under the error's type and, failing that, under its numeric
 * identifier, both with that suffix. When neither has a text, the error's own message or a general
 * sentence takes over.
 */
import type { ApiError } from '../errors/ApiError';
import { HttpStatusError } from '../requests/errors';
import { vel } from '../root/vel';
import { authMgr } from '../session/authMgr';
import { formatBytes } from '../util/byteSize';
import { get } from './dictionary';

/** Causes that say more than the error that they led to. */
const tellingCauses = [
  'SSOCanceledException',
  'SSOUserCreationNotAllowedException',
  'UserCSVImportException',
];

/** What an error says to the user. */
export function getErrorMessage(error?: ApiError | null): string {
  const unknown = get('error.unknown-error');
  if (!error) return unknown;
  // Its own message is meant for developers.
  if (error instanceof HttpStatusError) return getErrorMessage(error.toApiError());
  const { suffix, input } = _getErrorSuffix(error);
  const type = _getErrorType(error);
  // The null fallback makes a missing text recognisable; by default the dictionary would return
  // the key itself.
  const ownText = type ? get(`error.${type}${suffix}`, input, null) : null;
  if (ownText !== null) return ownText;
  // An error with neither identifier nor type comes from the client's own code, such as "x is
  // undefined", so its message is not shown.
  if (!error.identifier) return (type && error.message) || unknown;
  return get(`error.api.${error.identifier}${suffix}`, input, null) ?? (error.message || unknown);
}

/** The type under which the error's text is found, if it has one. */
export function _getErrorType({ type, cause }: ApiError): string | undefined {
  // The cause is renamed before the comparison, as the list holds only the SSO names.
  const causeType = withSSOName(cause?.type);
  return causeType && tellingCauses.includes(causeType) ? causeType : withSSOName(type);
}

function withSSOName(type?: string): string | undefined {
  return type?.replace(/^OpenID/, 'SSO');
}

/** Which variant of the text fits the error's details, and what fills its placeholders. */
export function _getErrorSuffix(error: ApiError): { suffix: string; input?: unknown } {
  // The first match wins, so the order of the checks matters. A new suffix needs a text of its own
  // under each key that it can join, as no lookup is repeated without it.
  const { identifier, extended = {}, type } = error;
  const input = error.input ?? (identifier === 40105 ? extended.domain : undefined);
  const { conflictingProperty, limit, supplied } = extended;

  if (identifier === 40305 && isAccountProperty(conflictingProperty)) {
    return { suffix: `.${conflictingProperty.toLowerCase()}`, input };
  }
  if (vel.native === 'ios') {
    if (type === 'BranchDoesNotExistException' || type === 'UnknownDomainException') {
      return { suffix: '.ios', input };
    }
    if (identifier === 40003 && error.fileFormat === 'heic') return { suffix: '.heic', input };
  }
  if (error.afterAppResume) return { suffix: '.resume', input };
  const policy = extended.passwordPolicy ?? authMgr.getBranchConfig(true)?.passwordPolicy;
  if (identifier === 40002 && policy) {
    // A minimum of 0 counts as not set, too: a policy with length 0 and complexity 2 fills in 6
    // and 2.
    return { suffix: '.custom', input: [policy.minimumLength || 6, policy.minimumComplexity || 1] };
  }
  if (extended.blacklisted) return { suffix: '.blacklisted', input };
  if (extended.parameterName) return { suffix: `.${extended.parameterName}`, input };
  if (type === 'MenuConstraintViolationException' && extended.constraint) {
    return { suffix: `.${extended.constraint}`, input };
  }
  if (identifier === 4130071 && limit && supplied) {
    return { suffix: '.detailed', input: [formatBytes(limit), formatBytes(supplied)] };
  }
  // These two values are shown as plain numbers, not as byte sizes.
  if (identifier === 4000073 && limit && supplied) return { suffix: '.detailed', input: [limit, supplied] };
  return { suffix: '', input };
}

function isAccountProperty(property?: string): property is string {
  return ['UserName', 'Emails', 'ExternalID'].includes(property ?? '');
}
