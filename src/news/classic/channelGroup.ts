/*
 * Builds the two parts that frame a channel's posts in a feed: the box with its headline, and the
 * link to further posts. The posts themselves aren't added here. Both parts depend on the
 * channel's content kind, which goes into the headline's link, the archive address and the link's
 * text.
 */
import { element } from '../../core/dom/element';
import { NewsChannel } from '../../core/models/NewsChannel';
import type { Channel } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { trim as removeBlanks } from '../../toolkit/text/plainText';
import { getContentKind } from '../post/getPostLink';
import { channelLink, internalLink } from './card/cardLinks';
import type { FeedRendererOptions } from './FeedRendererOptions';
import '../feed/feedChannelGroup.css';

/** The element for the posts of a channel, which begins with the channel's name. */
export function createChannelGroup(channel: Channel, options: FeedRendererOptions): HTMLElement {
  const { id, externalID = '', articles } = channel;
  const { useChannelHeadlines = true, useFirstPostEnlarging, usePostCount } = options;
  // Parts that come out empty or false are filtered out below. The number of posts is capped:
  // seven posts give posts-3, and a channel without a list gives posts-0.
  const classes = [
    `feed-channel channel-${id}`,
    externalID && `channel-${removeBlanks(externalID)}`,
    !useFirstPostEnlarging && 'no-first-post-enlarging',
    usePostCount && `posts-${Math.min(articles?.data?.length ?? 0, 3)}`,
  ];
  const headline = useChannelHeadlines && [channelLink(channel, getContentKind(channel), '')];
  return element('div', classes.filter(Boolean).join(' '), [
    headline && element('h2', 'channel-headline news-feed-channel-headline', headline),
  ]);
}

/** Leads to the posts of a channel that follow the shown ones, if there are any. */
export function createArchiveLink({ articles, ...channel }: Channel): HTMLElement | undefined {
  // Without a limit, the loaded posts count as the limit. With 5 loaded of 12, 12 > 5 holds and
  // the link starts at offset 5.
  const { data = [], total = 0, limit = data.length } = articles ?? {};
  if (total <= limit) return undefined;
  const type = getContentKind(channel);
  const colour = vel.compact ? ' branch-colored' : '';
  const link = internalLink(
    NewsChannel.getChannelLink(channel.id, type, data.length),
    `channel-link archive-link news-feed-channel-archive-link type-${type}${colour}`,
    [createIcon(IconGlyph.leftArrow), i18n.get(`feed.archive.${type}`)],
  );
  return element('div', 'feed-actions', [link]);
}
