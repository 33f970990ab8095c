import type { InjectOptions } from 'fastify';
import type { ApiError } from '../src/core/errors/ApiError';
import { createBackend, createServer } from './createServer';
import { readSettings } from './settings';

export interface Reply<Answer> {
  status: number;
  body: Answer;
}

/** A backend for tests, asked without a network in the way the client asks. */
export async function createTestServer() {
  const settings = readSettings({});
  const backend = createBackend(settings);
  const server = await createServer(backend, settings);
  const identity = { 'corvane-app': 'kesmo; version=4.6.000' };

  const ask = async <Answer = ApiError>(
    call: string,
    { headers, ...options }: Omit<InjectOptions, 'method' | 'url'> = {},
  ): Promise<Reply<Answer>> => {
    const [method, url] = call.split(' ') as ['GET', string];
    const reply = await server.inject({ method, url, headers: { ...identity, ...headers }, ...options });
    return { status: reply.statusCode, body: JSON.parse(reply.body || 'null') };
  };

  /** Signs a demonstration user in and asks in their name. */
  const signIn = (login: string) => {
    const person = [...backend.world.people.values()].find((candidate) => candidate.login === login);
    if (!person) throw new Error(`There is no user "${login}"`);
    const { id, csrfToken } = backend.sessions.start(person);
    const headers = { 'corvane-session': id, 'x-csrf-token': csrfToken };
    return <Answer = ApiError>(call: string, payload?: object) => ask<Answer>(call, { headers, payload });
  };

  return { ...backend, password: settings.password, ask, signIn };
}
