import type { ApiError, ClientErrorType } from '../errors/ApiError';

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
    const record = readErrorRecord(body);
    this.type = record?.type;
    this.identifier = record?.identifier;
    this.extended = record?.extended;
  }

  /** The failure as the record that callers of named operations and error texts know. */
  toApiError(): ApiError {
    // A gateway answers for a server that it cannot reach, and without the server's error record.
    return readErrorRecord(this.body) ?? (this.status >= 502 ? { type: 'req-abort-server-down' } : {});
  }
}

/** The server could not be reached. */
export class RequestError extends Error {
  readonly type: ClientErrorType = 'req-abort-bad-connection';

  constructor(cause: unknown) {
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

/** The server's error record in the body of an answer, if there is one. */
export function readErrorRecord(body: string): ApiError | undefined {
  try {
    const record: unknown = JSON.parse(body);
    return typeof record === 'object' && record !== null ? record : undefined;
  } catch {
    return undefined;
  }
}
