/*
 * Answers one route with the launchpad's app list as it stands; the reader is looked up but does
 * not change the list.
 */
import type { FastifyInstance } from 'fastify';
import { launchpadApps } from '../data/launchpad';
import { readerOf } from '../protocol/identity';

/** The apps of the launchpad. */
export function launchpad(server: FastifyInstance): void {
  server.get('/api/launchpad/apps', async (request) => {
    readerOf(request);
    return { data: launchpadApps };
  });
}
