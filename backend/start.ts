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
const address = await server.listen({ host: settings.host, port: settings.port });

console.log(`
  Kesmo One   ${address}

  ada     reads
  erik    writes and edits
  maria   administers
  Their password is "${settings.password}", and every code "${settings.code}".
`);

for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => server.close());
