import type { ApiError, ClientErrorType } from '../errors/ApiError';
import { readAnswer } from './readAnswer';

/** The server answered with another status than success. */
export class HttpStatusError extends Error {
  readonly type?: string;
  readonly identifier?: number;
  readonly extended?: ApiError['extended'];

  constructor(
    method: string,
    url: string | URL,
    readonly status: number,
    readonly body = '',
  ) {
    super(`Request '${method} ${url}' failed with status ${status}`);
    this.name = 'HttpStatusError';
    const { type, identifier, extended } = this.toApiError();
    this.type = type;
    this.identifier = identifier;
    this.extended = extended;
  }

  /** The failure as the record that callers of named operations and error texts know. */
  toApiError(): ApiError {
    const record = readErrorRecord(this.body) ?? {};
    const gatewayError = isFromServer(record) ? undefined : readGatewayStatus(this.status);
    if (gatewayError) return gatewayError;
    return this.status >= 500 ? { ...record, isServerFault: true } : record;
  }
}

/** Gateways have records of their own; where one names a type, it is an address. */
function isFromServer({ type, identifier }: ApiError): boolean {
  return Boolean(identifier) || (typeof type === 'string' && !type.includes(':'));
}

/** What the status alone says of an answer that comes from a gateway: it takes nothing so big, or finds no server. */
function readGatewayStatus(status: number): ApiError | undefined {
  if (status === 413) return { type: 'too-big' };
  return status >= 502 ? { type: 'req-abort-server-down' } : undefined;
}

/** The server could not be reached. */
export class RequestError extends Error {
  readonly type: ClientErrorType = 'req-abort-bad-connection';

  constructor(
    cause: unknown,
    /** The device had no connection when the request was made, so it can't have reached the server. */
    readonly isUnsent = false,
  ) {
    super(cause instanceof Error ? cause.message : String(cause), { cause });
    this.name = 'RequestError';
  }
}

/** The caller gave the request up; nobody needs to hear of it. */
export class RequestAbortedError extends Error {
  readonly type: ClientErrorType = 'req-abort-by-user';

  constructor() {
    super('The request was aborted');
    this.name = 'AbortError';
  }
}

/** The error record in the body of an answer, if there is one. */
function readErrorRecord(body: string): ApiError | undefined {
  try {
    const record = readAnswer(body);
    return typeof record === 'object' ? (record as ApiError) : undefined;
  } catch {
    return undefined;
  }
}
