import type { ApiError } from '../src/core/errors/ApiError';
import { createBackend, createServer } from './createServer';
import { readSettings } from './settings';

type Headers = Record<string, string>;

/** A backend for tests, asked without a network in the way the client asks. */
export async function createTestServer() {
  const settings = readSettings({});
  const backend = createBackend(settings);
  const server = await createServer(backend, settings);

  /** Sends a call such as "GET /api/menu" in the name of nobody. */
  const ask = async <Answer = ApiError>(call: string, payload?: object, headers?: Headers) => {
    const [method, url] = call.split(' ') as ['GET', string];
    const identity = { 'corvane-app': 'kesmo; version=4.6.000', ...headers };
    const reply = await server.inject({ method, url, headers: identity, payload });
    return { status: reply.statusCode, body: JSON.parse(reply.body || 'null') as Answer };
  };

  /** Signs a demonstration user in and sends calls in their name. */
  const signIn = (login: string) => {
    const person = [...backend.world.people.values()].find((candidate) => candidate.login === login);
    if (!person) throw new Error(`There is no user "${login}"`);
    const { id, csrfToken } = backend.sessions.start(person);
    return <Answer = ApiError>(call: string, payload?: object, headers?: Headers) =>
      ask<Answer>(call, payload, { 'corvane-session': id, 'x-csrf-token': csrfToken, ...headers });
  };

  /** Fetches a file as the browser does. */
  const fetch = async (url: string) => {
    const { statusCode: status, rawPayload: bytes } = await server.inject({ url });
    return { status, bytes };
  };

  return { ...backend, password: settings.password, ask, signIn, fetch };
}
