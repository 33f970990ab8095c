import type { BranchConfig, PasswordPolicy } from '../records/branch';
import type { LinkedEntity } from '../records/link';
import type { SessionUser } from '../records/user';

/** Failures that the client itself reports. */
export type ClientErrorType = 'req-abort-by-user' | 'req-abort-bad-connection' | 'req-abort-server-down';

/** Why a request failed: the server's own record, or one that the client made. */
export interface ApiError extends LinkedEntity {
  /** The exception's name ("LoginFailedException" …) or a `ClientErrorType`. */
  type?: string;
  identifier?: number;
  /** The server's text, shown when there is no translation. */
  message?: string;
  extended?: {
    cause?: string;
    conflictingProperty?: string;
    domain?: string;
    passwordPolicy?: PasswordPolicy;
    blacklisted?: boolean;
    parameterName?: string;
    constraint?: string;
    limit?: number;
    supplied?: number;
  };
  cause?: ApiError;
  fileFormat?: string;
  csrfToken?: string;
  user?: SessionUser;
  legalConfig?: NonNullable<BranchConfig['whitelabelConfig']>['legal'];
  /** Values for the placeholders of the error's text. */
  input?: unknown;
  /** The failure happened while the app came back to the screen. */
  afterAppResume?: boolean;
  /** The request never left the device. */
  isUnsent?: boolean;
  /** The server itself failed; it may have done its work before. */
  isServerFault?: boolean;
  /** The user is being asked to act on it, so nobody else needs to tell. */
  isAsked?: boolean;
}

/** Whether a caller cancelled the request itself; nobody needs to hear of that. */
export function isAborted(error: unknown): boolean {
  return (error as ApiError | null)?.type === 'req-abort-by-user';
}

/** Whether what was asked for isn't there, or no more for this user. */
export function isGone(error: unknown): boolean {
  return ['NotFoundException', 'AccessDeniedException'].includes((error as ApiError | null)?.type ?? '');
}
