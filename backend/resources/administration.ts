/*
 * Answers every address below /admin with one fixed page, except for two pictures of
 * notifications, which are drawn when asked for.
 */
import type { FastifyInstance } from 'fastify';
import { drawNotification } from '../pictures/drawNotification';

const notice = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Administration</title>
<style>
  body { display: grid; place-content: center; min-height: 100dvh; margin: 0 24px; text-align: center;
    font: 16px/1.5 system-ui, sans-serif; color: #1f2328; background: #f5f6f8 }
  a { color: #0d5c63 }
</style>
<h1>Administration</h1>
<p>A company looks after its users, channels and menu here. This demonstration goes without.</p>
<p><a href="/">To Kesmo One</a></p>
</html>`;

/** The administration is an application of its own, to which the client only links. */
export function administration(server: FastifyInstance): void {
  // The wildcard needs the slash before it, so the bare path has its own route.
  for (const path of ['/admin', '/admin/*']) {
    server.get(path, async (_, reply) => reply.type('text/html').send(notice));
  }
  // These fixed addresses win over the wildcard above, whatever the order in which they are
  // registered.
  for (const kind of ['push', 'email'] as const) {
    server.get(`/admin/img/${kind}_notification.png`, async (_, reply) =>
      reply.type('image/png').send(drawNotification(kind)),
    );
  }
}
