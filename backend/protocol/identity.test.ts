// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import type { SessionInfo } from '../../src/core/records/session';
import { createTestServer } from '../testServer';

let server: Awaited<ReturnType<typeof createTestServer>>;
beforeEach(async () => {
  server = await createTestServer();
});

const signIn = (secret: string) =>
  server.ask<SessionInfo>('POST /api/sessions', { identifier: ' Ada ', secret });

test('a session opened with the password counts in the header and in the path until it ends', async () => {
  expect(await signIn('wrong')).toMatchObject({ status: 401, body: { type: 'LoginFailedException' } });
  const { sessionID = '', csrfToken = '', user } = (await signIn(server.password)).body;
  expect(user).toMatchObject({ firstName: 'Ada', branch: { slug: 'kesmo' } });
  expect(JSON.stringify(user)).not.toContain('passwordHash');

  const headers = { 'corvane-session': sessionID, 'x-csrf-token': csrfToken };
  expect((await server.ask<SessionInfo>('GET /auth/discover', undefined, headers)).body.user?.id).toBe(
    user?.id,
  );
  const inPath = await server.ask<SessionInfo>(`GET /auth/discover;velsessid=${sessionID}?skipToken=true`);
  expect(inPath.body.user?.id).toBe(user?.id);

  expect((await server.ask('DELETE /api/sessions/current', undefined, headers)).status).toBe(204);
  expect((await server.ask('GET /auth/discover', undefined, headers)).body).toEqual({});
  expect((await server.ask('GET /api/menu', undefined, headers)).body.type).toBe('NotLoggedInException');
});

test('changes need the session’s token, reading does not', async () => {
  const { sessionID = '' } = (await signIn(server.password)).body;
  const [post] = server.world.posts.values();
  const ask = (call: string, token?: string) =>
    server.ask(call, undefined, { 'corvane-session': sessionID, ...(token && { 'x-csrf-token': token }) });
  expect((await ask(`GET /api/posts/${post?.id}`)).status).toBe(200);
  for (const token of [undefined, 'guessed']) {
    const refused = await ask(`POST /api/posts/${post?.id}/likes`, token);
    expect(refused).toMatchObject({ status: 403, body: { type: 'InvalidCsrfTokenException' } });
  }
});

test('a demand refuses calls until the user has met it', async () => {
  const ask = server.signIn('ada');
  server.switches.set({ answer: 40325 });
  const refused = await ask('GET /api/menu');
  expect(refused).toMatchObject({ status: 403, body: { identifier: 40325, user: { firstName: 'Ada' } } });
  const accepted = await ask('PUT /api/users/me/config', { acceptedLegalNotification: true });
  expect(accepted.status).toBe(200);
  expect((await ask('GET /api/menu')).status).toBe(200);

  server.switches.set({ call: 'GET /api/menu', answer: 403010 });
  const { href = '' } = (await ask('GET /api/menu')).body.links?.update ?? {};
  expect(href).toMatch(/^http:/);
  expect((await ask(`PUT ${new URL(href).pathname}`, { firstName: 'Adaeze' })).status).toBe(200);
  expect((await ask('GET /api/menu')).status).toBe(200);
});
