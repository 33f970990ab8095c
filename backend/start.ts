/*
 * Starts the backend and serves the client from the same server. Settings come first, for
 * everything else is made from them, and the client is attached before the server listens, so no
 * request arrives without it. Unless `--dev` is given, each start builds the client anew.
 */
import { buildClient } from './build';
import { serveBuiltClient, serveLiveClient } from './client';
import { createBackend, createServer } from './createServer';
import { readSettings } from './settings';

const settings = readSettings();
const server = await createServer(createBackend(settings), settings);
if (process.argv.includes('--dev')) {
  await serveLiveClient(server);
} else {
  await buildClient();
  await serveBuiltClient(server);
}
const address = await server.listen({ host: settings.host, port: settings.port }).catch((error) => {
  // Only a taken port ends in a hint and exit code 1; with port 3000 it suggests 3001.
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${settings.port} is taken. Choose another one: PORT=${settings.port + 1} npm start`);
  process.exit(1);
});

console.log(`
  Kesmo One   ${address}

  ada     reads
  erik    writes and edits
  maria   administers
  stefan  writes, but doesn't know the groups
  Their password is "${settings.password}", and every code "${settings.code}".
`);

// There is nothing to save, and closing in good order would wait for pages that are open in browsers.
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => process.exit());
