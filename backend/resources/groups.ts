/*
 * Shows groups in two ways: a searchable list for those who manage groups, and a single group for
 * managers and its own members. The routes only read; nothing here changes a group.
 */
import type { FastifyInstance } from 'fastify';
import type { Backend } from '../Backend';
import { findGroup, findGroups } from '../data/groups';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { forbidden, notFound } from '../protocol/ServerError';
import { showGroup } from '../show/showGroup';
import { mayManageGroups } from '../show/showUser';

/** Groups of people. Editors look after all of them; others see those that they belong to. */
export function groups(server: FastifyInstance, { world }: Backend): void {
  server.get('/api/groups/managed', async (request) => {
    const reader = readerOf(request);
    const address = addressOf(request);
    // Other readers get an empty page instead of an error, so a client can ask without knowing the
    // reader's role.
    const found = mayManageGroups(reader) ? findGroups(address.searchParams.get('query')) : [];
    return pageOf(found, address, (group) => showGroup(world, group));
  });

  server.get<{ Params: { id: string } }>('/api/groups/:id', async (request) => {
    const reader = readerOf(request);
    const group = findGroup(request.params.id);
    if (!group) throw notFound('Group');
    // An unknown group has already led to a 404, so this 403 tells the reader that the group
    // exists.
    if (!mayManageGroups(reader) && !reader.groupIDs.includes(group.id))
      throw forbidden('This group is not yours');
    return showGroup(world, group);
  });
}
