/*
 * Plays the company's sign-in site. A GET shows a form with a button for each of a few people and
 * carries the return address along in a hidden field. The POST looks up the chosen person, asks
 * for a password if the settings say so, and starts a session. Either way the browser is sent back
 * to the return address, with a session ID or with an error.
 */
import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import type { Person } from '../data/World';
import { acceptForms, getReturnAddress, setCookie } from '../protocol/formPosts';
import { isPassword } from '../protocol/passwords';
import type { Settings } from '../settings';

/**
 * Turns "R&D" into "R&#38;D". All characters are replaced in a single pass, so the ampersands of
 * new entities aren't escaped again.
 */
const escapeText = (text: string) => text.replace(/[&<"]/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * The button that is pressed submits the form and sends its own value, so choosing a person and
 * signing in are one step.
 */
const button = ({ id, firstName, lastName, position }: Person) =>
  `<button name="person" value="${id}"><b>${escapeText(`${firstName} ${lastName}`)}</b>${escapeText(position)}</button>`;

const passwordField =
  '<input type="password" name="password" placeholder="Password" aria-label="Password" required autocomplete="current-password">';

/**
 * The return address has to go through the form, because the POST reads it from the body and not
 * from the query.
 */
const page = (people: Person[], returnURL: string, asksPassword: boolean) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Kesmo ID</title>
<style>
  body { display: grid; place-content: center; min-height: 100dvh; margin: 0 24px; color: #1f2329; background: #f5f6f8;
    font: 16px/1.5 system-ui, sans-serif }
  form { display: grid; gap: 12px; width: min(360px, 100vw - 48px) }
  button, input { padding: 12px 16px; border: 1px solid #8a919c; border-radius: 8px; color: #545b66; background: #fff;
    font: inherit; text-align: start; cursor: pointer }
  button:hover { border-color: #0b5c63 }
  b { display: block; color: #1f2329 }
</style>
<form method="post">
  <h1>Kesmo ID</h1>
  <p>Who are you? ${asksPassword ? '' : 'In this demonstration, nobody asks for a password here.'}</p>
  ${asksPassword ? passwordField : ''}
  <input type="hidden" name="returnURL" value="${escapeText(returnURL)}">
  ${people.map(button).join('\n  ')}
</form>
</html>`;

/**
 * The company's identity provider, a site of its own: it sends people back to the client with a session. Whoever has given
 * the demonstration a password of its own doesn't want everybody in.
 */
export function identityProvider(
  server: FastifyInstance,
  { world, sessions }: Backend,
  { isPasswordOwn }: Settings,
): void {
  // The phone app closes its tab as soon as it comes to this address.
  server.get('/auth/finished', async (_request, reply) => reply.type('text/html').send('Back to the app …'));

  // Fastify keeps what a plugin sets up within its own scope, so form bodies are accepted for
  // these routes and not for the rest of the server.
  server.register(async (site) => {
    acceptForms(site);

    site.get<{ Querystring: { returnURL?: string } }>('/auth/:protocol/kesmo', async (request, reply) => {
      // The first six people in the order of the store keep the page short.
      const people = [...world.people.values()].slice(0, 6);
      return reply.type('text/html').send(page(people, request.query.returnURL ?? '', isPasswordOwn));
    });

    site.post<{ Body: { person?: string; password?: string; returnURL?: string } }>(
      '/auth/:protocol/kesmo',
      async (request, reply) => {
        const { person = '', password = '', returnURL = '' } = request.body;
        const address = getReturnAddress(request, returnURL);
        const user = world.people.get(person);
        // The password is compared only if one is asked for. An unknown person and a wrong
        // password take the same branch below, so the answer doesn't tell them apart.
        if (user && (!isPasswordOwn || (await isPassword(password, user.passwordHash)))) {
          const { id } = sessions.start(user);
          setCookie(reply, id);
          address.searchParams.set('sessionID', id);
        } else address.searchParams.set('error', JSON.stringify({ type: 'SSOCanceledException' }));
        // With a 303 the browser follows with a GET and doesn't send the form, password included,
        // to the next address.
        return reply.redirect(address.href, 303);
      },
    );
  });
}
