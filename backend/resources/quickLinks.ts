import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { idOf } from '../data/ids';
import { readerOf } from '../protocol/identity';
import { listNodes, showMenu } from '../show/showMenu';

/** The entries of the menu that people need every day. */
const chosen = ['chat', 'canteen', 'help-desk', 'emergencies'].map((name) => idOf(`menu ${name}`));

/** Short ways in the header, to those of the chosen entries that the reader has in the menu. */
export function quickLinks(server: FastifyInstance, { world }: Backend): void {
  server.get('/api/quicklinks/', async (request) => {
    const nodes = listNodes(showMenu(world, readerOf(request)));
    return { data: chosen.flatMap((id) => nodes.find((node) => node.id === id) ?? []) };
  });
}
