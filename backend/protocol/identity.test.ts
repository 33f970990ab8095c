// @vitest-environment node
import { beforeEach, expect, test } from 'vitest';
import type { SessionInfo } from '../../src/core/records/session';
import { idOf } from '../data/ids';
import { createTestServer } from '../testServer';
import { publicToken } from './publicArea';

let server: Awaited<ReturnType<typeof createTestServer>>;
// The tests add a flag to the branch, set switches and rename the user. A new server before each
// one keeps such changes apart: every row of the visitors' table expects a refusal before the flag
// is there.
beforeEach(async () => {
  server = await createTestServer();
});

/**
 * The identifier has blanks around it and a capital, so these tests also need the server to accept
 * it written like that.
 */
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
  // Without headers the session comes from the path alone. takeSessionFromPath cuts from the
  // semicolon up to the question mark, so the query survives.
  const inPath = await server.ask<SessionInfo>(`GET /auth/discover;velsessid=${sessionID}?skipToken=true`);
  expect(inPath.body.user?.id).toBe(user?.id);

  // DELETE is not among the safe methods, so this call needs the token as well as the session.
  expect((await server.ask('DELETE /api/sessions/current', undefined, headers)).status).toBe(204);
  expect((await server.ask('GET /auth/discover', undefined, headers)).body).toEqual({});
  expect((await server.ask('GET /api/menu', undefined, headers)).body.type).toBe('NotLoggedInException');
});

// Visitors get past the identity check only where a pattern in openCalls fits. A post's own
// address does; its comments are one segment too long. The 404 belongs to an open call too: the
// visitor is let in, and the refusal comes later.
test.each([
  ['GET /api/menu', 200],
  ['GET /api/posts/POST', 200],
  ['GET /api/posts/POST/comments', 401],
  ['GET /api/users', 401],
  ['GET /api/installations/CHAT', 404],
  ['POST /api/posts/POST/likes', 401],
])(
  'visitors get for "%s" the status %i where there is a public area, else they are refused',
  async (call, status) => {
    const [post] = server.world.posts.keys();
    // The slash in "/POST" matters: in "POST /api/posts/POST/likes" it spares the method at the
    // front and replaces the placeholder.
    const address = `${call.replace('/POST', `/${post}`).replace('CHAT', idOf('page chat'))}?token=${publicToken}`;
    expect((await server.ask(address)).status).toBe(401);
    server.world.branch.config?.flags?.push('public_area');
    expect((await server.ask(address)).status).toBe(status);
  },
);

test('changes need the session’s token, reading does not', async () => {
  const { sessionID = '' } = (await signIn(server.password)).body;
  const [post] = server.world.posts.values();
  // Without a token the header is left out altogether, since spreading undefined adds nothing.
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
  // The link is a whole address, while this helper takes a method and a path.
  expect((await ask(`PUT ${new URL(href).pathname}`, { firstName: 'Adaeze' })).status).toBe(200);
  expect((await ask('GET /api/menu')).status).toBe(200);
});
