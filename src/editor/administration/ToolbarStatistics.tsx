/*
 * Shows the key figures of a post in the editor's toolbar. A query loads the statistics and,
 * behind a feature flag, the number of people who can see the channel; getKeyFigures then combines
 * them with the post on each render into rows. The reach is drawn as a ring if the post has a
 * channel, and a button exports the acknowledgements if their row is shown.
 */
import { useQuery } from '@tanstack/react-query';
import { queryClient } from '../../core/cache/queryClient';
import { featureFlags } from '../../core/environment/featureFlags';
import { isAborted } from '../../core/errors/ApiError';
import type { Post } from '../../core/records/post';
import type { PostStats } from '../../core/records/reaction';
import { installationsApi } from '../../core/requests/clients/InstallationsApi';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Loader } from '../../toolkit/loader/Loader';
import { defaultOnError } from '../../toolkit/ui/failures';
import { HelpMark } from '../toolbar/HelpMark';
import { ChannelAccessorProvider } from './ChannelAccessorProvider';
import { DonutReach } from './DonutReach';
import { exportAcknowledgements } from './exportAcknowledgements';

interface KeyFigure {
  /**
   * Serves as the end of a text key and, with its dot replaced, as a class: reach.potential gives
   * row-reach-potential.
   */
  name: string;
  count: number;
}

/** What the administration says of a published post, in its order. */
export function getKeyFigures(post: Post, stats: PostStats, potentialReach?: number): KeyFigure[] {
  const viewers = stats.registeredVisitors ?? 0;
  // Rounded up as in DonutReach: 37 viewers of 150 are 24.67 percent and show as 25. A potential
  // of 0 or undefined gives 0 and avoids the division.
  const reach = potentialReach ? Math.ceil((viewers / potentialReach) * 100) : 0;
  // The last entry decides whether a row appears. Both reach rows test for undefined, so a
  // potential of 0 still shows them.
  const figures: [name: string, count: number | undefined, isShown: unknown][] = [
    ['views', stats.registeredVisits, true],
    ['viewers', viewers, true],
    ['reach.potential', potentialReach, potentialReach !== undefined],
    ['reach', reach, potentialReach !== undefined],
    ['likes', post.likes?.total, post.likingAllowed && post.likingEnabled],
    ['comments', post.comments?.total, post.commentingAllowed && post.commentingEnabled],
    [
      'acknowledgements',
      post.acknowledgements?.total,
      post.acknowledgingAllowed && post.acknowledgingEnabled,
    ],
    ['shares', stats.shareAttempts ?? stats.shares, post.sharingAllowed && post.sharingEnabled],
  ];
  // A count that is undefined becomes 0 through the default, so a row that is switched on never
  // lacks a number.
  return figures.flatMap(([name, count = 0, isShown]) => (isShown ? [{ name, count }] : []));
}

async function loadStatistics({ id, channel }: Post, signal: AbortSignal) {
  // A failure counts as 0, so that the other figures still appear; a failure of the statistics
  // themselves fails the whole query.
  const countAccessors = () =>
    installationsApi.getNewsChannelAccessorCount(channel?.id ?? '', signal).catch(() => 0);
  const showsReach = featureFlags.has('ostrelan_reach_visualization');
  // Both requests run side by side. With the flag off, undefined passes through Promise.all as it
  // is, and getKeyFigures leaves the reach rows out.
  const [stats, potentialReach] = await Promise.all([
    postsApi.getStats(id, signal),
    showsReach ? countAccessors() : undefined,
  ]);
  return { stats, potentialReach };
}

/** How a post is doing, for those who look after it, with the list of people who took note of it. */
export function ToolbarStatistics({ post }: { post: Post }) {
  const translate = useTranslate();
  // Only the post's id is in the key, so a changed post object alone loads nothing. The endless
  // staleTime keeps an answer from being renewed while it is in use, and the gcTime of 0 drops it
  // afterwards.
  const query = {
    queryKey: ['editor', 'statistics', post.id],
    queryFn: ({ signal }: { signal: AbortSignal }) =>
      loadStatistics(post, signal).catch((error) => {
        // An aborted request, as when the widget goes away, is no failure to report. The error is
        // thrown on in either case, or the query would take the undefined result for an answer.
        if (!isAborted(error)) defaultOnError(error);
        throw error;
      }),
    gcTime: 0,
    staleTime: Number.POSITIVE_INFINITY,
  };
  const { data, isPending } = useQuery(query, queryClient);
  // Not stored with the answers: a save may switch comments or likes off.
  const figures = data ? getKeyFigures(post, data.stats, data.potentialReach) : [];
  // Handed to DonutReach, which then needs no request of its own for the visitors. The provider
  // around it still asks for the channel's count.
  const viewers = figures.find(({ name }) => name === 'viewers')?.count;
  return (
    <section className="toolbar-widget statistics active">
      <h3>{translate('editor.toolbar.statistics.title')}</h3>
      {isPending && <Loader asRelative />}
      <dl className="widget-body">
        {figures.map(({ name, count }) => (
          <div key={name} className={`row row-${name.replace('.', '-')}`}>
            <dt>{translate(`editor.toolbar.statistics.${name}`)}</dt>
            <dd>
              {name === 'reach' && post.channel ? (
                <ChannelAccessorProvider channelId={post.channel.id}>
                  <DonutReach postId={post.id} visitorCount={viewers} width={16} height={16} />
                </ChannelAccessorProvider>
              ) : (
                `${count}${name === 'reach' ? '%' : ''}`
              )}
            </dd>
          </div>
        ))}
      </dl>
      {figures.some(({ name }) => name === 'acknowledgements') && (
        <div className="option-wrapper acknowledge-export">
          <button
            type="button"
            className="link-style clickable"
            onClick={() => exportAcknowledgements(post.id)}
          >
            {translate('editor.toolbar.acknowledgement.export.title')}
          </button>
          <HelpMark text={translate('editor.toolbar.acknowledgement.export.description')} />
        </div>
      )}
    </section>
  );
}
