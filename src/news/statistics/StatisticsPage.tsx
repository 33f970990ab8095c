/*
 * Shows how far one post has got, as bars with closer sections below them. The page object keeps
 * the post's id when it is shown, and its render hands that id to Statistics, which loads the post
 * and its stats through one query. From the two come the bars, and the keys of these bars also
 * decide whether the sections on acknowledgements and likes appear. If the loading fails, the
 * error is reported and an error slate with a reload takes the place of the figures.
 */
import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { featureFlags } from '../../core/environment/featureFlags';
import type { ApiError } from '../../core/errors/ApiError';
import type { Post } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { postsApi } from '../../core/requests/clients/PostsApi';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { ReachStatistics } from './ReachStatistics';
import { AcknowledgementsStatistics, LikesStatistics } from './ReactionStatistics';
import { StatisticsBars } from './StatisticsBars';
import { getStatistics, type Reach } from './statistics';
import { useStatisticsQuery } from './useStatisticsQuery';
import './statistics.css';

interface StatisticsPageData extends PageData {
  postID: string;
}

/** The post as it is known; one that is known only in part is loaded. */
async function loadPost(postID: string, signal: AbortSignal): Promise<Post | null> {
  // A cached post marked as short doesn't count as known: its reaction totals and permissions
  // decide which bars appear, so it is loaded again.
  const known = cacheMgr.getPost(postID);
  if (known && !known.short) return known;
  const call = api.getArticle(postID);
  // The request is tied to the query's signal, so a query that is cancelled also ends the call for
  // the article.
  signal.addEventListener('abort', () => call.abort());
  return cacheMgr.savePost(await call);
}

/**
 * The stats are asked for only after the post is there, because the request takes the id from the
 * loaded post. A post that comes back as null skips that request.
 */
async function loadReach(postID: string, signal: AbortSignal): Promise<Reach> {
  try {
    const post = await loadPost(postID, signal);
    const stats = post && (await postsApi.getStats(post.id, signal));
    // Without a post or without stats there is nothing to draw, so this case takes the same way
    // through the catch as a failed request.
    if (!stats) throw {};
    return { post, stats };
  } catch (error) {
    defaultOnError(error as ApiError);
    // Reporting alone would end the promise normally; only the rethrow makes the query set
    // isError, which brings up the slate with its reload.
    throw error;
  }
}

function Statistics({ postID }: { postID: string }) {
  const {
    data: reach,
    isError,
    refetch,
  } = useStatisticsQuery([postID], (signal) => loadReach(postID, signal));
  // This has to come before the check for data: a first load that failed has no data either and
  // would leave the spinner standing.
  if (isError) return <ErrorBlankSlate errorMessage={i18n.get('statistics.error')} onReloadClick={refetch} />;
  if (!reach) return <Loader />;
  const statistics = getStatistics(reach);
  return (
    <>
      <StatisticsBars statistics={statistics} />
      <StatisticsDetails reach={reach} shown={statistics.map(({ key }) => key)} />
    </>
  );
}

/** What the bars don't say: which part of the readers it was, and who. */
function StatisticsDetails({ reach, shown }: { reach: Reach; shown: string[] }) {
  const { id: postID, channelID } = reach.post;
  const viewers = reach.stats.registeredVisitors ?? 0;
  // Without a channel this is a falsy value instead of a boolean, and the section is left out
  // whatever the flag says.
  const hasReach = channelID && featureFlags.has('ostrelan_reach_visualization');
  return (
    <div className="statistics-details">
      {hasReach && <ReachStatistics channelID={channelID} viewers={viewers} />}
      {shown.includes('acknowledges') && <AcknowledgementsStatistics postID={postID} viewers={viewers} />}
      {shown.includes('likes') && <LikesStatistics postID={postID} viewers={viewers} />}
    </div>
  );
}

/** How many people a post has reached: a page on phones, a dialog elsewhere. */
class StatisticsPage extends ComponentPage {
  protected override readonly titleKey = 'statistics.title';
  private postID = '';

  override show(data: StatisticsPageData): Promise<void> {
    // The id is stored before the base class takes over, so that a render started from there
    // already reads the new post and not the last one.
    this.postID = data.postID;
    return super.show(data);
  }

  protected override getDialog() {
    // The options describe a dialog; an overlay has none, hence null.
    if (this.isOverlay) return null;
    return {
      cssClass: 'statistics wide',
      okButtonText: i18n.get('statistics.close'),
      okButtonClass: 'light',
    };
  }

  protected override getIsOverlay({ forceOverlay }: PageData): boolean {
    return vel.mobile || Boolean(forceOverlay);
  }

  override render() {
    return (
      <div className="post-statistics">
        <Statistics postID={this.postID} />
      </div>
    );
  }
}

export const statisticsPage = new StatisticsPage('statistics');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.statistics': StatisticsPage;
  }
}
zarn.setModule('vel.ui.statistics', statisticsPage);
