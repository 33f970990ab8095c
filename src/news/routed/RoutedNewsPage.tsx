/*
 * Turns the id in the address into a page of news. The menu item is loaded first, and nothing but
 * a folder restricted to the news plugin gets past the loading and not-found views. The inner
 * component then settles the type of feed, which decides the component, and with it the query,
 * that fills the page. The header's switch and everything below the context share one choice
 * object: setting a type through it saves the preference, renders the other feed and scrolls up.
 */
import { type ComponentProps, useMemo, useState } from 'react';
import { useParams } from 'react-router';
import type { FeedType } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import type { MenuItem } from '../../navigation/menu/MenuItem';
import { useMenuItemModel } from '../../navigation/menu/useMenuItemModel';
import { LoadingView } from '../../shell/routed/LoadingView';
import { NotFoundView } from '../../shell/routed/NotFoundView';
import { RoutedHeader } from '../../shell/routed/RoutedHeader';
import { usePageClasses } from '../../shell/routed/usePageClasses';
import { FeedTypeContext } from '../../toolkit/frame/FeedTypeContext';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { chooseFeedType } from '../feed/chooseFeedType';
import { FeedTypeSwitchBar } from '../feed/FeedTypeSwitchBar';
import { useNewsDashboardQuery, useRecentPostsQuery } from '../queries/postLists';
import { flattenPageData } from '../queries/usePagedQuery';
import { RoutedFeed } from './RoutedFeed';
import { useCreatePostButtons } from './useCreatePostButtons';
import '../feed/feedPage.css';

interface NewsProps {
  item: MenuItem;
  refreshItem: () => Promise<void>;
}

/** The news behind an entry of the menu. */
export function RoutedNewsPage() {
  const { id } = useParams();
  const { result: item, isLoading, refresh } = useMenuItemModel(id);
  const isNews = item?.nodeType === 'folder' && item.restrictedPluginId === 'news';
  if (isLoading) return <LoadingView pluginId="news" />;
  if (!isNews) return <NotFoundView pluginId="news" reload={refresh} />;
  // With the item's id as key, going from one news page to another mounts the view anew, so a type
  // chosen on the first doesn't carry over to the second.
  return <News key={item.id} item={item} refreshItem={refresh} />;
}

function News({ item, refreshItem }: NewsProps) {
  const { id, title, feedTypes, unreadMarker } = item;
  const [chosenType, setChosenType] = useState<FeedType>();
  const feedType = chooseFeedType(item, chosenType);
  const hasChoice = feedTypes.length === 2;
  // Memoised so that a rendering here doesn't by itself render the context's readers again. The
  // setter compares with feedType, which therefore has to be a dependency.
  const choice = useMemo(() => {
    const setFeedType = (type: FeedType) => {
      if (type === feedType) return;
      authMgr.setFeedTypePreference(id, type);
      setChosenType(type);
      scrollToTop();
    };
    // Without two types to choose from the context says undefined, though the page itself still
    // goes by feedType.
    return { feedType: hasChoice ? feedType : undefined, setFeedType };
  }, [id, feedType, hasChoice]);

  usePageClasses('new-feed', 'feed', `feed-${id}`);
  // A request of its own, for either type of feed: the way to a new post doesn't wait for the posts.
  const channels = useNewsDashboardQuery(id, 0);
  const { left, right = [] } = useCreatePostButtons('newspage', flattenPageData(channels.data));
  const bar = !vel.mobile && hasChoice && (
    <FeedTypeSwitchBar key="type" currentType={feedType} onSwitch={choice.setFeedType} />
  );
  // Each feed calls a query hook of its own, so a switch has to swap whole components: one is
  // unmounted and the other starts afresh.
  const Feed = feedType === 'posts' ? RecentPosts : Dashboard;
  return (
    <FeedTypeContext value={choice}>
      <RoutedHeader title={title} left={left} right={[bar, ...right]} />
      <Feed id={id} refreshOwner={refreshItem} unreadMarker={unreadMarker} />
    </FeedTypeContext>
  );
}

interface FeedProps extends Omit<ComponentProps<typeof RoutedFeed>, 'query'> {
  id: string;
}

function Dashboard({ id, ...props }: FeedProps) {
  return <RoutedFeed query={useNewsDashboardQuery(id, 3)} {...props} />;
}

function RecentPosts({ id, ...props }: FeedProps) {
  return <RoutedFeed query={useRecentPostsQuery(id, 15)} {...props} />;
}
