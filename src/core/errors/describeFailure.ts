import type { ApiError } from './ApiError';

/**
 * A failure in words for the log. A server's record can hold the session and its user, so of a record only its name and
 * text are told.
 */
export function describeFailure(failure: unknown): string {
  if (failure instanceof Error) {
    // Not every browser begins the stack with the message.
    const { message, stack = '' } = failure;
    return stack.includes(message) ? stack : `${failure}\n${stack}`;
  }
  if (typeof failure !== 'object' || failure === null) return String(failure);
  const { type, identifier, message } = failure as ApiError;
  return [type, identifier, message].filter(Boolean).join(' – ') || 'no reason given';
}
