/*
 * Lists the groups that a reader may see, and lets readers join or leave open groups. Joining and
 * leaving share one function that checks the request and then replaces the list of group IDs on
 * the reader's own record.
 */
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { Backend } from '../Backend';
import { findGroup, getVisibleGroups } from '../data/groups';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { forbidden, notFound } from '../protocol/ServerError';
import { showGroup } from '../show/showGroup';

interface Membership {
  Params: { id: string; userID: string };
}

/** Which groups people see of their own, and joining and leaving those that are open. */
export function memberships(server: FastifyInstance, { world }: Backend): void {
  server.get<{ Params: { userID: string } }>('/api/users/:userID/visible-groups', async (request) => {
    const address = addressOf(request);
    const groups = getVisibleGroups(readerOf(request), address.searchParams.get('query'));
    return pageOf(groups, address, (group) => showGroup(world, group));
  });

  const change = (request: FastifyRequest<Membership>, joins: boolean) => {
    const reader = readerOf(request);
    const { id, userID } = request.params;
    // An unknown group gives a 404 before anything else; after that, a closed group or somebody
    // else's user ID gives a 403.
    if (!findGroup(id)) throw notFound('Group');
    if (!findGroup(id)?.isOpen || userID !== reader.id) throw forbidden('Others look after this group');
    // The group is taken out first and put at the end only when joining, so joining twice leaves
    // one entry: with a and b, joining a gives b, a. Leaving a group that the reader is not in
    // changes nothing.
    reader.groupIDs = [...reader.groupIDs.filter((other) => other !== id), ...(joins ? [id] : [])];
  };
  server.put<Membership>('/api/groups/:id/users/:userID', async (request, reply) => {
    change(request, true);
    return reply.code(204).send();
  });
  server.delete<Membership>('/api/groups/:id/users/:userID', async (request, reply) => {
    change(request, false);
    return reply.code(204).send();
  });
}
