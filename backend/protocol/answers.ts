import type { FastifyInstance } from 'fastify';
import type { ApiError } from '../../src/core/errors/ApiError';
import { ServerError } from './ServerError';

/** Whether an address is the backend's own and not one of the client's files or pages. */
export const isBackendPath = (address: string) =>
  /^\/(api|auth|tracking|upload|media|demo|openlink)\/|^\/app\.json|^\/admin(\/|\?|$)/.test(address);

/** The address without the folder in which the phone app keeps the client's files. */
export const findPackagedFile = (address: string) =>
  address.replace(/^\/src(?=\/((app|dependencies)\.json|(editor\/)?js\/|img\/|sound\/))/, '');

/** The address under which the client reached the backend. */
export const originOf = (request: { protocol: string; host: string }) =>
  `${request.protocol}://${request.host}`;

/** Records hold plain paths, which become whole addresses for the client. */
export const completeAddresses = (record: string, origin: string) =>
  record.replace(/"(href|url|default)":"\//g, `"$1":"${origin}/`);

/** Sends records with whole addresses and refusals with an error record. */
export function shapeAnswers(server: FastifyInstance): void {
  // Only here it is known under which address the client sees the server.
  server.addHook('onSend', async (request, _reply, body) =>
    typeof body === 'string' ? completeAddresses(body, originOf(request)) : body,
  );

  server.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    if (error instanceof ServerError) return reply.code(error.status).send(error.record);
    const status = error.statusCode ?? 500;
    // Nobody waits for the answer any more when people type on while a search runs.
    const isGivenUp = reply.raw.destroyed;
    if (status >= 500 && !isGivenUp) request.log.error(error);
    const record: ApiError = {
      type: status >= 500 ? 'InternalServerException' : 'InvalidRequestException',
      message: status >= 500 ? 'Something went wrong on the server' : error.message,
    };
    return reply.code(status).send(record);
  });

  server.setNotFoundHandler((request, reply) => {
    const { method, url } = request;
    const record: ApiError = isBackendPath(url)
      ? {
          type: 'NotImplementedException',
          message: `The demonstration backend doesn't offer ${method} ${url}`,
        }
      : { type: 'NotFoundException', message: `There is no ${url}` };
    return reply.code(isBackendPath(url) ? 501 : 404).send(record);
  });
}
