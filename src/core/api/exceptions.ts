import type { ApiError } from '../errors/ApiError';

const inputRequired = { type: 'InputRequiredException', identifier: 403010 };
const passwordRequired = { type: 'PasswordRequiredException', identifier: 403042 };

/** Whether the server wants the user to complete the profile first. */
export function isInputRequiredException(error?: object | null): boolean {
  return matches(error, inputRequired);
}

/** Whether the server wants the user to set a new password first. */
export function isPasswordRequiredException(error?: object | null): boolean {
  return matches(error, passwordRequired);
}

/** Whether an error interrupts a sign-in and carries what continues it. */
export function isBreakingException(error?: object | null): boolean {
  return isInputRequiredException(error) || isPasswordRequiredException(error);
}

function matches(error: ApiError | null | undefined, known: { type: string; identifier: number }): boolean {
  return error?.type === known.type || error?.identifier === known.identifier;
}
