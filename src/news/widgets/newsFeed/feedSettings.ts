import type { WidgetConfig } from '../../../content/widgets/WidgetConfig';
import { api } from '../../../core/api/api';
import type { PendingCall } from '../../../core/api/PendingCall';
import { sanitize } from '../../../core/dom/sanitize';
import type { MenuNode } from '../../../core/records/menu';
import type { Channel } from '../../../core/records/post';
import type { FeedAnswer } from '../../feed/FeedEntry';
import { type FeedOption, readLinkText } from './storedFeed';

const toID = (text = '') => text.replace(api.regexUnsafeApiUrlParts, '');
const toNumber = (text?: string) => Number.parseInt(text ?? '', 10) || 0;
const toText = (text?: string) => sanitize(text, 'flat');

/** The first choice stands for everything else. */
function choose<Choice extends string>(text: string | undefined, ...choices: [Choice, ...Choice[]]): Choice {
  return choices.find((choice) => choice === text) ?? choices[0];
}

/** What a news feed shows, whatever is missing or wrong in what is stored. */
export function readFeedSettings(config: WidgetConfig<FeedOption>) {
  const newspageId = toID(config['newspage-id']);
  return {
    newspageId,
    // A news page brings its own channels.
    channelId: newspageId ? '' : toID(config['channel-id']),
    feedType: choose(config['feed-type'], 'posts', 'dashboard'),
    limit: toNumber(config.limit) || 5,
    offset: toNumber(config.offset),
    highlighting: choose(config['post-highlighting'], 'none', 'first', 'all'),
    isEndless: config['endless-scrolling'] === 'true',
    showChannelNames: config['show-channel-names'] === 'true',
    linksTitle: config['title-all-link'] === 'true',
    linkText: toText(readLinkText((option) => config[option])),
    blankslate: toText(config.blankslate),
    errorText: toText(config['error-string']),
  };
}

export type FeedSettings = ReturnType<typeof readFeedSettings>;

/** Whether it shows channels, each with its newest posts, in place of a row of posts. */
export const isByChannel = ({ newspageId, feedType }: FeedSettings) =>
  Boolean(newspageId) && feedType === 'dashboard';

/** Where all posts of the source are. */
export function getSourceLink({ newspageId, channelId }: FeedSettings, contentType?: string): string {
  return newspageId
    ? `/content/news/${newspageId}`
    : `/content/news/channel/${channelId}/${contentType || 'posts'}/0`;
}

/** Asks for the news page or the channel itself. */
export function requestSource({ newspageId, channelId }: FeedSettings): PendingCall<MenuNode | Channel> {
  return newspageId ? api.getMenuItem(newspageId) : (api.getInstallation(channelId) as PendingCall<Channel>);
}

/** Asks for its posts from that place on, or for its channels. */
export function requestPosts(settings: FeedSettings, offset: number): PendingCall<FeedAnswer> {
  const { newspageId, channelId, feedType, limit } = settings;
  if (channelId) return api.getChannelArticles(channelId, { limit, offset });
  const paging = isByChannel(settings)
    ? { postLimit: limit, offset: offset || undefined }
    : { limit, offset };
  return api.getMenuItemNewsfeed(newspageId, feedType, paging);
}
