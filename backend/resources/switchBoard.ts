import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { type Line, letWrite } from '../data/chats/conversations';
import type { Switch } from '../protocol/Switches';

interface Change {
  switches?: Switch[];
  /** Replaces the branch's feature flags. */
  flags?: string[];
  /** What colleagues write in the chat at this moment. */
  messages?: Line[];
}

/** Lets a tester change switches and flags of the running backend, and colleagues write; only there when the settings say so. */
export function switchBoard(server: FastifyInstance, { world, switches }: Backend): void {
  server.put<{ Body: Change | null }>('/demo/switches', async (request, reply) => {
    switches.clear();
    switches.set(...(request.body?.switches ?? []));
    if (request.body?.flags && world.branch.config) world.branch.config.flags = request.body.flags;
    for (const line of request.body?.messages ?? []) letWrite(world, line);
    return reply.code(204).send();
  });
}
