/*
 * Draws a channel's posts as one block of a feed, with a heading above and a link to older posts
 * below, both switched by the display options from the context. Each post goes through
 * FeedPostItem with an index and first and last marks counted within the channel, while the
 * group's own props tell its place in the feed around it.
 */
import { useContext } from 'react';
import { NewsChannel } from '../../core/models/NewsChannel';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { FeedChannelLink } from '../post/FeedChannelLink';
import { type FeedItemProps, FeedPostItem } from './FeedPostItem';
import './feedChannelGroup.css';

/**
 * The group is told its place in the feed like any other item, but takes a channel instead of
 * data.
 */
interface FeedChannelGroupProps extends Omit<FeedItemProps<never>, 'data'> {
  channel: NewsChannel;
}

/** A channel in a feed: its name, its newest posts and the way to the older ones. */
export function FeedChannelGroup({ channel, idx, isFirst, isLast }: FeedChannelGroupProps) {
  const { channelHeadlines, showArchiveLink } = useContext(ChannelDisplayOptionsContext);
  const { id, title, contentType, articles } = channel;
  const posts = articles?.data ?? [];
  // A channel without posts draws nothing, not even its heading.
  if (posts.length === 0) return null;
  // With 3 posts of 8 the archive link appears and gets offset 3. A missing total counts as 0, so
  // then there is no link.
  const hasMore = (articles?.total ?? 0) > posts.length;
  const place = [isFirst && 'first', isLast && 'last'].filter(Boolean).join(' ');
  return (
    <div className="feed-spacer">
      <article
        className={`news-feed-channel channel-type-${contentType} ${place}`.trim()}
        data-channel-id={id}
        data-channel-idx={idx}
      >
        {channelHeadlines && title && id && (
          <h1 className="news-feed-channel-headline">
            <FeedChannelLink channel={channel} />
          </h1>
        )}
        {posts.map((post, index) => (
          <FeedPostItem
            key={post.id}
            data={post}
            idx={index}
            isFirst={index === 0}
            isLast={index === posts.length - 1}
          />
        ))}
        {showArchiveLink && hasMore && <ChannelArchiveLink channel={channel} offset={posts.length} />}
      </article>
    </div>
  );
}

interface ChannelArchiveLinkProps {
  channel: NewsChannel;
  /** How many of the channel's posts the reader has seen. */
  offset: number;
}

/** Leads to the older posts of a channel. */
function ChannelArchiveLink({ channel: { id, contentType }, offset }: ChannelArchiveLinkProps) {
  const translate = useTranslate();
  const address = NewsChannel.getChannelLink(id, contentType, offset);
  if (!address) return null;
  // Outside compact mode the last entry is falsy, and the filter keeps it out of the class name.
  const classes = [
    'internal-link news-feed-channel-archive-link clickable',
    `type-${contentType}`,
    vel.compact && 'branch-colored',
  ];
  return (
    <a href={address} className={classes.filter(Boolean).join(' ')}>
      <Icon char={IconGlyph.leftArrow} />
      {translate(contentType ? `feed.archive.${contentType}` : 'feed.archive')}
    </a>
  );
}
