import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import type { Switch } from '../protocol/Switches';

interface Change {
  switches?: Switch[];
  /** Replaces the branch's feature flags. */
  flags?: string[];
}

/** Lets a tester change switches and flags of the running backend; only there when the settings say so. */
export function switchBoard(server: FastifyInstance, { world, switches }: Backend): void {
  server.put<{ Body: Change | null }>('/demo/switches', async (request, reply) => {
    switches.clear();
    switches.set(...(request.body?.switches ?? []));
    if (request.body?.flags && world.branch.config) world.branch.config.flags = request.body.flags;
    return reply.code(204).send();
  });
}
