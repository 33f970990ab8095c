import type { Installation, Plugin } from '../../src/core/records/installation';
import type { LocalizedMap } from '../../src/core/records/localized';
import type { Person, World } from '../data/World';
import { showPage } from './showPage';
import { showChannel } from './showPost';
import { mayEdit } from './showUser';

const titles: Record<string, LocalizedMap<{ title: string }>> = {
  embed: { en_US: { title: 'Site' }, de_DE: { title: 'Website' } },
  carpool: { en_US: { title: 'Carpool' }, de_DE: { title: 'Mitfahren' } },
};

/** All channels and pages, for those who look after them. */
export function listManaged(world: World, reader: Person): Installation[] {
  if (!mayEdit(reader)) return [];
  const channels = [...world.channels.values()].map((channel) => showChannel(reader, channel));
  return [...channels, ...[...world.pages.values()].map((page) => showPage(reader, page))];
}

/** What is said of a plugin wherever it is mentioned. */
export const showPlugin = (id: string): Plugin => ({
  id,
  availableInPublicArea: false,
  // Other sites may do in their frames only what they need.
  sandboxed: id === 'embed' || id === 'carpool',
});

/** The plugins of the installations, and how many each of them has. */
export function listPlugins(installations: Installation[], origin: string): Plugin[] {
  return [...new Set(installations.map(({ pluginID }) => pluginID))].map((id) => {
    const own = installations.filter(({ pluginID }) => pluginID === id);
    // Only embedded sites and the services of other makers come from elsewhere.
    const addresses = own.map(({ links, targetURL = '/' }) =>
      id === 'embed' ? targetURL : links?.frontend?.href,
    );
    const sites = addresses.flatMap((address) => (address ? new URL(address, origin).origin : []));
    return {
      ...showPlugin(id),
      config: { localization: titles[id] },
      trustedOrigins: [...new Set(sites)],
      installations: { total: own.length, data: [] },
    };
  });
}
