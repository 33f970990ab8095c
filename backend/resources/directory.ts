/*
 * Answers two searches over the company's people: a sorted list for an installation, and the
 * distinct values that a profile field has among them. Both start from findPeople with the filter
 * in the address, but they page differently. The list uses the shared paging, while the values use
 * a plain offset that is handed back as after_key.
 */
import type { FastifyInstance } from 'fastify';
import type { ProfileFieldValues } from '../../src/core/requests/clients/UsersApi';
import type { Backend } from '../Backend';
import { findPeople, statusOf } from '../data/findPeople';
import { fold } from '../data/plainText';
import { profileFields, readProfile } from '../data/profileFields';
import type { Person } from '../data/World';
import { readerOf } from '../protocol/identity';
import { addressOf, pageOf } from '../protocol/paging';
import { notFound } from '../protocol/ServerError';
import { showUser } from '../show/showUser';

/**
 * Equal last names compare as 0, which is falsy, so the first name decides.
 */
const byLastName = (first: Person, second: Person) =>
  first.lastName.localeCompare(second.lastName) || first.firstName.localeCompare(second.firstName);

/** The company's people by name, and what stands in their profiles. */
export function directory(server: FastifyInstance, { world }: Backend): void {
  // Everybody in the company can use every channel, page and chat, and stands in every directory.
  server.get<{ Params: { id: string } }>('/api/installations/:id/users', async (request) => {
    readerOf(request);
    const { id } = request.params;
    // The ID only has to exist; it doesn't narrow down who is found.
    if (!world.channels.has(id) && !world.pages.has(id)) throw notFound('Installation');
    const address = addressOf(request);
    const { searchParams } = address;
    // Pending people are left out only for the exact value 'false'; without the parameter they are
    // included.
    const isWithPending = searchParams.get('pending') !== 'false';
    const found = findPeople(world, searchParams.get('query'), searchParams.get('filter'))
      .filter((person) => isWithPending || statusOf(person) !== 'pending')
      .sort(byLastName);
    return pageOf(found, address, showUser);
  });

  server.get<{ Params: { slug: string } }>(
    '/api/users/profile-fields/:slug/values',
    async (request): Promise<ProfileFieldValues> => {
      readerOf(request);
      const { slug } = request.params;
      if (!profileFields.some((field) => field.slug === slug)) throw notFound('Profile field');
      const { searchParams } = addressOf(request);
      // The query is folded like the values it is compared with, so both sides match in the same
      // form.
      const query = fold(searchParams.get('query') ?? '').trim();
      const people = findPeople(world, null, searchParams.get('filter'));
      const values = [...new Set(people.map((person) => readProfile(person)[slug] ?? ''))]
        .filter((value) => fold(value).includes(query))
        .sort((first, second) => first.localeCompare(second));
      // With 25 values and a limit of 10, after=10 gives the values from 10 to 19 and the key
      // "20". The page after that would end at 30, past the last value, so it has no key and the
      // client stops.
      const start = Number(searchParams.get('after') || 0);
      const end = start + Number(searchParams.get('limit') || 10);
      return { results: values.slice(start, end), after_key: end < values.length ? String(end) : undefined };
    },
  );
}
