/*
 * Draws a link whose address NewsChannel builds from the channel's id, its content type and the
 * number of posts already seen. The content type also picks the label and one of the classes.
 * Without an address nothing is drawn.
 */
import styled from 'styled-components';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { NewsChannel } from '../../core/models/NewsChannel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';

const ArchiveLink = styled.a`
  display: inline-flex;
  gap: var(--space-2);
  align-items: center;
  min-height: 44px;
  padding: 0 15px;
  font-weight: 600;
  text-decoration: none;
`;

interface ChannelArchiveLinkProps {
  channel: NewsChannel;
  /** How many of the channel's posts the reader has seen. */
  offset?: number;
}

/** Leads to the older posts of a channel. */
export function ChannelArchiveLink({ channel, offset = 0 }: ChannelArchiveLinkProps) {
  const translate = useTranslate();
  const { id, contentType } = channel;
  // A caller that gives no offset gets the address for 0, as if no post had been seen yet.
  const address = NewsChannel.getChannelLink(id, contentType, offset);
  if (!address) return null;
  // The last entry is falsy outside compact mode, and the filter drops it before the names are
  // joined.
  const classes = [
    'internal-link news-feed-channel-archive-link clickable',
    `type-${contentType}`,
    appEnvironment.isCompact && 'branch-colored',
  ];
  return (
    <ArchiveLink href={address} className={classes.filter(Boolean).join(' ')}>
      <Icon char={IconGlyph.leftArrow} />
      {translate(contentType ? `feed.archive.${contentType}` : 'feed.archive')}
    </ArchiveLink>
  );
}
