import type { Links } from '../../src/core/records/link';
import type { Space } from '../../src/core/records/space';
import type { Person, StoredSpace, World } from '../data/World';

/** Where the administration finds what is in the company or in one of its spaces. */
export const showContentLinks = (path: string): Links => ({
  news: { href: `${path}/news`, method: 'GET', parameters: { channelID: {} } },
  plugins: { href: `${path}/plugins`, method: 'GET' },
  installations_administrated: {
    href: `${path}/installations`,
    method: 'GET',
    parameters: { pluginID: { required: true } },
  },
});

/** A space with what the reader may do in it. */
export function showSpace({ branch }: World, reader: Person, { id, name, accessorIDs }: StoredSpace): Space {
  const path = `/api/spaces/${id}`;
  const mayChange = reader.role === 'administrator';
  const inputs = { name: { value: name }, accessorIDs: { value: accessorIDs } };
  return {
    id,
    name,
    accessorIDs,
    links: {
      ...showContentLinks(path),
      ...(mayChange && { update_space: { href: path, method: 'PUT', parameters: inputs } }),
      ...(mayChange && id !== branch.id && { delete_space: { href: path, method: 'DELETE' } }),
    },
  };
}
