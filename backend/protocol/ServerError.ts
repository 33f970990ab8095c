import type { ApiError } from '../../src/core/errors/ApiError';

/** A refusal, with the record that tells the client why. */
export class ServerError extends Error {
  constructor(
    readonly status: number,
    readonly record: ApiError,
  ) {
    super(record.message ?? record.type);
  }
}

/** The refusal for something that isn't there, or that the reader may not see. */
export const notFound = (what: string) =>
  new ServerError(404, { type: 'NotFoundException', message: `${what} not found` });

/** The refusal for a request that lacks something. */
export const missing = (parameterName: string) =>
  new ServerError(400, {
    type: 'MissingParameterException',
    message: `Missing parameter ${parameterName}`,
    extended: { parameterName },
  });

/** The refusal for a code that is not the company's. */
export const wrongCode = () =>
  new ServerError(400, { type: 'InvalidVerificationCodeException', message: 'The code is wrong' });

/** The refusal for something that the reader may see but not do. */
export const forbidden = (message: string) =>
  new ServerError(403, { type: 'AccessDeniedException', message });
