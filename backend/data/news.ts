/*
 * Defines the news channels, the pages that bundle them, and the written posts that fill them.
 * Short channel keys tie the three together: `channelID` hashes a key into the id, and it is used
 * for the channels, the page lists and the posts alike. The posts are gathered on request, because
 * some depend on the current time, while channels and pages are fixed when the module loads.
 */
import type { ChannelContentType } from '../../src/core/records/post';
import { idOf } from './ids';
import { canteenPosts } from './posts/canteen';
import { companyPosts } from './posts/company';
import { dossiers } from './posts/dossiers';
import { notices } from './posts/notices';
import { peoplePosts } from './posts/people';
import { plantPosts } from './posts/plants';
import { safetyPosts } from './posts/safety';
import { snapshots } from './posts/snapshots';
import { toolPosts } from './posts/tools';
import type { WrittenPost } from './posts/WrittenPost';
import type { NewsPage, StoredChannel } from './World';

type WrittenChannel = [
  key: string,
  en: string,
  de: string,
  type: ChannelContentType,
  manners?: Pick<StoredChannel, 'acknowledging' | 'isQuiet'>,
];

const writtenChannels: WrittenChannel[] = [
  ['company', 'Company', 'Unternehmen', 'articles'],
  ['plants', 'Plants and logistics', 'Werke und Logistik', 'articles'],
  ['safety', 'Safety first', 'Sicher arbeiten', 'updates', { acknowledging: true }],
  ['tools', 'IT and tools', 'IT und Werkzeuge', 'updates'],
  ['people', 'People', 'Menschen', 'articles'],
  ['canteen', 'Canteen', 'Kantine', 'articles'],
  ['snapshots', 'Snapshots', 'Schnappschüsse', 'pictures'],
  ['notices', 'Notices', 'Aushänge', 'articles', { isQuiet: true }],
];

const titles = (en: string, de: string) => ({ en_US: { title: en }, de_DE: { title: de } });
/**
 * Accepts any string, so a misspelled key compiles and yields the id of a channel that doesn't
 * exist.
 */
export const channelID = (key: string) => idOf(`channel ${key}`);

/**
 * Channels without manners simply lack those fields, since spreading undefined adds nothing.
 */
export const channels: StoredChannel[] = writtenChannels.map(([key, en, de, contentType, manners]) => ({
  id: channelID(key),
  title: titles(en, de),
  contentType,
  ...manners,
}));

/**
 * The first page takes in the whole channel table in its order; the second repeats three of those
 * channels, so their posts belong to both pages.
 */
export const newsPages: NewsPage[] = [
  {
    id: idOf('page news'),
    title: titles('News', 'Neuigkeiten'),
    icon: 'N',
    channelIDs: writtenChannels.map(([key]) => channelID(key)),
    feedTypes: ['posts', 'dashboard'],
  },
  {
    id: idOf('page life'),
    title: {
      en_US: { title: 'Life at Kesmo', shortTitle: 'Life' },
      de_DE: { title: 'Leben bei Kesmo', shortTitle: 'Leben' },
    },
    icon: 'h',
    channelIDs: ['people', 'canteen', 'snapshots'].map(channelID),
    feedTypes: ['dashboard', 'posts'],
  },
];

/** Every written post with its channel, the newest first. */
export function writtenPosts(now: Date): [channelID: string, post: WrittenPost][] {
  // The keys have to equal those in `writtenChannels`, as they are hashed into the channel ids.
  const byChannel = {
    company: [...companyPosts, ...dossiers],
    plants: plantPosts,
    safety: safetyPosts,
    tools: toolPosts,
    people: peoplePosts,
    canteen: canteenPosts(now),
    snapshots,
    notices,
  };
  // Fewer days ago means newer, so ascending order puts the newest first. Sorting is stable: posts
  // of the same age keep the channel order above, company before plants, and within a channel
  // their written order.
  return Object.entries(byChannel)
    .flatMap(([key, posts]) => posts.map((post): [string, WrittenPost] => [channelID(key), post]))
    .sort(([, a], [, b]) => a.daysAgo - b.daysAgo);
}
