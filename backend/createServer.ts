/*
 * Builds the state of the backend and, separately, a Fastify server around it. A request first has
 * its address rewritten, then meets either a route on the server itself or one in the inner `api`
 * scope, where form parsing, the identity check and the switches are set up. Fastify keeps what is
 * added in a scope inside it, so the identity check doesn't reach the routes outside. All
 * resources work on the same `Backend` object, so a second server made with it goes on with the
 * same data.
 */
import compress from '@fastify/compress';
import Fastify, { type FastifyInstance } from 'fastify';
import type { Backend } from './Backend';
import { createWorld } from './data/createWorld';
import { findPackagedFile, shapeAnswers } from './protocol/answers';
import { acceptForms } from './protocol/formPosts';
import { checkIdentity, takeSessionFromPath } from './protocol/identity';
import { Sessions } from './protocol/Sessions';
import { Switches } from './protocol/Switches';
import { accounts } from './resources/accounts';
import { achievements } from './resources/achievements';
import { administration } from './resources/administration';
import { appConfig } from './resources/appConfig';
import { bookmarks } from './resources/bookmarks';
import { carpool } from './resources/carpool';
import { chats } from './resources/chats';
import { comments } from './resources/comments';
import { conversations } from './resources/conversations';
import { directory } from './resources/directory';
import { files } from './resources/files';
import { groups } from './resources/groups';
import { identityProvider } from './resources/identityProvider';
import { images } from './resources/images';
import { installations } from './resources/installations';
import { journeys } from './resources/journeys';
import { launchpad } from './resources/launchpad';
import { likes } from './resources/likes';
import { linkPreviews } from './resources/linkPreviews';
import { memberships } from './resources/memberships';
import { menu } from './resources/menu';
import { notifications } from './resources/notifications';
import { openLinks } from './resources/openLinks';
import { otherSites } from './resources/otherSites';
import { posts } from './resources/posts';
import { quickLinks } from './resources/quickLinks';
import { search } from './resources/search';
import { sessions } from './resources/sessions';
import { spaces } from './resources/spaces';
import { statistics } from './resources/statistics';
import { subscriptions } from './resources/subscriptions';
import { switchBoard } from './resources/switchBoard';
import { system } from './resources/system';
import { translations } from './resources/translations';
import { unreadMarkers } from './resources/unreadMarkers';
import { uploads } from './resources/uploads';
import { users } from './resources/users';
import { movingImage, videoPlatform, videoPlayer } from './resources/videoPlatform';
import { writing } from './resources/writing';
import type { Settings } from './settings';

/** The backend's state, which outlives a restart of its server. */
export function createBackend(settings: Settings): Backend {
  const world = createWorld(settings);
  // The switches get the same world that the resources later read and change, not one of their
  // own.
  return { world, sessions: new Sessions(), switches: new Switches(world) };
}

/** The server with everything but the client's own files. */
export async function createServer(backend: Backend, settings: Settings): Promise<FastifyInstance> {
  // `forceCloseConnections` makes `close()` end connections that are still open, so that a lasting
  // one can't hold up a restart.
  const server = Fastify({
    logger: { level: 'warn' },
    forceCloseConnections: true,
    // A web server on this machine may stand before it and know the address that people see.
    trustProxy: 'loopback',
    // Runs before routing, so routes are matched against the rewritten address. The session is
    // taken out first, and `findPackagedFile` works on what that leaves.
    rewriteUrl: (request) => findPackagedFile(takeSessionFromPath(request)),
  });
  // Has to come before the scopes below are registered: each takes over the parsers that its
  // parent has when it is created.
  acceptEmptyBodies(server);
  shapeAnswers(server);
  // The plugin hooks into routes as they are declared, so it is awaited before the first of them.
  await server.register(compress, { encodings: ['gzip'] });

  // These are fetched by the browser itself, which doesn't say who is asking.
  for (const resource of [appConfig, images, files, openLinks, administration, otherSites, videoPlayer])
    resource(server, backend);
  identityProvider(server, backend, settings);
  carpool(server, backend);
  if (settings.switches) switchBoard(server, backend);

  // The wrapping function gives `videoPlatform` a scope of its own; hooks or parsers that it adds
  // to `platform` don't touch the other routes.
  await server.register((platform) => videoPlatform(platform, backend));
  await server.register(async (api) => {
    acceptForms(api);
    checkIdentity(api, backend.world, backend.sessions);
    backend.switches.apply(api);
    // A resource in this list sits behind the identity check. One that the browser fetches by
    // itself belongs in the list further up.
    for (const resource of [
      sessions,
      accounts,
      menu,
      installations,
      posts,
      writing,
      spaces,
      linkPreviews,
      translations,
      likes,
      comments,
      bookmarks,
      subscriptions,
      users,
      directory,
      achievements,
      groups,
      memberships,
      chats,
      conversations,
      unreadMarkers,
      notifications,
      launchpad,
      quickLinks,
      search,
      statistics,
      journeys,
      system,
      movingImage,
    ]) {
      // Nothing waits for a result here, so a resource that needs to finish something asynchronous
      // has to be awaited like `uploads` below.
      resource(api, backend);
    }
    await uploads(api, backend);
  });
  // It isn't listening yet, so the caller can still add the routes for the client.
  return server;
}

/** Takes requests that announce JSON and send nothing. */
function acceptEmptyBodies(server: FastifyInstance): void {
  // The two arguments keep Fastify's strict handling: a body with a `__proto__` key, or a
  // `constructor` key that holds a `prototype`, is refused.
  const parse = server.getDefaultJsonParser('error', 'error');
  server.removeContentTypeParser('application/json');
  server.addContentTypeParser('application/json', { parseAs: 'string' }, (request, body, done) => {
    // Fastify's own parser answers an empty JSON body with an error. Here an empty string becomes
    // a `null` body, while `{"a":1}` goes through the usual parser. Handlers must therefore expect
    // `null`.
    if (body) parse(request, body as string, done);
    else done(null, null);
  });
}
