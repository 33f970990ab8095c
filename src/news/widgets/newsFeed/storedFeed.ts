import { writeStoredWidget } from '../../../content/widgets/storedWidget';
import type { WidgetConfig, WidgetValues } from '../../../content/widgets/WidgetConfig';

/** The settings that a news feed is stored with; the last two are found in older pages only. */
export type FeedOption =
  | 'newspage-id'
  | 'channel-id'
  | 'feed-type'
  | 'limit'
  | 'offset'
  | 'show-channel-names'
  | 'show-all-link'
  | 'title-all-link'
  | 'blankslate'
  | 'error-string'
  | 'post-highlighting'
  | 'endless-scrolling'
  | 'design'
  | 'show-read-more'
  | 'read-more-string';

type Switch = string | boolean;

export interface NewsFeedValues extends WidgetValues {
  design?: string;
  /** The news page or the channel whose posts it shows. */
  newspageId?: string;
  channelId?: string;
  feedType?: string;
  /** How many posts there are, unless it goes on as people scroll. */
  limit?: string | number;
  endlessScrolling?: Switch;
  /** How many posts are left out at the start. */
  offset?: string | number;
  showChannelNames?: Switch;
  /** Which posts have a large picture: "all", "first" or "none". */
  postHighlighting?: string;
  hideIfEmpty?: Switch;
  /** The text of the link to all posts; without it there is none. */
  showAllLink?: string;
}

/** The text of the link to all posts; older pages switch the link on apart from its text. */
export function readLinkText(read: (option: FeedOption) => string | undefined): string | undefined {
  const isOn = read('show-read-more') === 'true';
  return read('show-all-link') ?? (isOn ? read('read-more-string') : undefined);
}

/** The settings by the names that the editor and the dialog know. */
export function readFeedValues(config: WidgetConfig<FeedOption>): NewsFeedValues {
  return {
    design: config.design,
    endlessScrolling: config['endless-scrolling'],
    limit: config.limit,
    feedType: config['feed-type'],
    offset: config.offset,
    showChannelNames: config['show-channel-names'],
    postHighlighting: config['post-highlighting'],
    newspageId: config['newspage-id'],
    channelId: config['channel-id'],
    hideIfEmpty: config['hide-if-empty'],
    showAllLink: readLinkText((option) => config[option]),
  };
}

/** The placeholder to store for these values. */
export function writeFeed(registryName: string, values: NewsFeedValues): string {
  const storedLink = readLinkText((option) => values.attributes?.[`data-widget-conf-${option}`]);
  // The older form of the link would bring back one that was taken away.
  const link = {
    'show-all-link': values.showAllLink,
    'show-read-more': undefined,
    'read-more-string': undefined,
  };
  return writeStoredWidget(registryName, values, {
    design: values.design,
    'endless-scrolling': values.endlessScrolling,
    limit: values.limit,
    'feed-type': values.feedType,
    offset: values.offset,
    'show-channel-names': values.showChannelNames,
    'post-highlighting': values.postHighlighting,
    'newspage-id': values.newspageId,
    'channel-id': values.channelId,
    'hide-if-empty': values.hideIfEmpty,
    ...(values.showAllLink !== storedLink && link),
  });
}
