/*
 * Turns the address of a channel's archive into a feed. The channel record is loaded first, with a
 * loading or not-found view in its place until it is there; `Archive` then queries the posts from
 * the offset on and hands the query to `RoutedFeed`, which shows and extends the list.
 */
import { useParams } from 'react-router';
import type { Channel } from '../../core/records/post';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import { LoadingView } from '../../shell/routed/LoadingView';
import { NotFoundView } from '../../shell/routed/NotFoundView';
import { RoutedHeader } from '../../shell/routed/RoutedHeader';
import { useInstallation } from '../../shell/routed/useInstallation';
import { usePageClasses } from '../../shell/routed/usePageClasses';
import { useChannelPostsQuery } from '../queries/postLists';
import { RoutedFeed } from './RoutedFeed';
import { useCreatePostButtons } from './useCreatePostButtons';
import '../feed/feedPage.css';

/** The posts of a channel, from an offset on. */
export function RoutedArchive() {
  const { id, type = '', offset = '' } = useParams();
  const { result, isLoading, refresh } = useInstallation(id);
  const channel = result as Channel | undefined;
  if (isLoading) return <LoadingView pluginId="news" />;
  if (!channel) return <NotFoundView pluginId="news" reload={refresh} />;
  // A missing or unreadable offset becomes 0, while '20' gives 20.
  const start = Number.parseInt(offset, 10) || 0;
  // Another channel or offset mounts a new `Archive`. `RoutedFeed` looks for a kept feed just
  // once, when it mounts, so it mustn't live on under a different address.
  return (
    <Archive key={`${id} ${start}`} type={type} offset={start} channel={channel} refreshChannel={refresh} />
  );
}

interface ArchiveProps {
  type: string;
  offset: number;
  channel: Channel;
  refreshChannel: () => Promise<void>;
}

/**
 * Offset 0 starts at the newest post, so the title has no prefix and the feed gets the unread
 * marker to clear. Further back the marker is held back, as the newest posts aren't on screen.
 */
function Archive({ type, offset, channel, refreshChannel }: ArchiveProps) {
  const translate = useTranslate();
  const { id, config, unreadMarker } = channel;
  usePageClasses('new-feed', 'archive', `archive-${id}`);
  const prefix = offset ? `${translate(`archive.title.${type}`)}: ` : '';
  const title = prefix + (i18n.getContent(config?.localization)?.title ?? '');
  return (
    <>
      <RoutedHeader title={title} {...useCreatePostButtons('channel', [channel])} />
      <RoutedFeed
        query={useChannelPostsQuery(id, 10, offset)}
        refreshOwner={refreshChannel}
        emptyText={translate(offset ? 'archive.empty.older' : 'archive.empty')}
        unreadMarker={offset ? undefined : unreadMarker}
      />
    </>
  );
}
