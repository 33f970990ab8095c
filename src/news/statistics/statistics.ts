import type { Post } from '../../core/records/post';
import type { PostStats } from '../../core/records/reaction';
import type { IconName } from '../../toolkit/icons/IconGlyph';

/** A post and how far it got. */
export interface Reach {
  post: Post;
  stats: PostStats;
}

interface StatisticRule {
  key: 'views' | 'viewers' | 'acknowledges' | 'likes' | 'comments' | 'shares';
  icon: IconName;
  count: (reach: Reach) => number | undefined;
  /** What readers must be able to do with the post; without it, the figure is always there. */
  feature?: 'acknowledging' | 'liking' | 'commenting' | 'sharing';
}

export type Statistic = Pick<StatisticRule, 'key' | 'icon'> & { total: number };

const rules: StatisticRule[] = [
  { key: 'views', icon: 'view', count: ({ stats }) => stats.registeredVisits },
  { key: 'viewers', icon: 'group', count: ({ stats }) => stats.registeredVisitors },
  {
    key: 'acknowledges',
    icon: 'checkmark',
    feature: 'acknowledging',
    count: ({ post }) => post.acknowledgements?.total,
  },
  { key: 'likes', icon: 'happiness', feature: 'liking', count: ({ post }) => post.likes?.total },
  { key: 'comments', icon: 'discussion', feature: 'commenting', count: ({ post }) => post.comments?.total },
  {
    key: 'shares',
    icon: 'shareAndroid',
    feature: 'sharing',
    count: ({ stats }) => stats.shareAttempts ?? stats.shares,
  },
];

function isOn({ post }: Reach, feature: StatisticRule['feature']): boolean {
  if (!feature) return true;
  const hasAddress = feature !== 'sharing' || Boolean(post.sharingURLs?.default);
  return Boolean(post[`${feature}Allowed`] && post[`${feature}Enabled`] && hasAddress);
}

/** The figures of a post, for all that its readers can do with it. */
export function getStatistics(reach: Reach): Statistic[] {
  return rules
    .filter(({ feature }) => isOn(reach, feature))
    .map(({ key, icon, count }) => ({ key, icon, total: count(reach) ?? 0 }));
}

/** A part in whole percent. Counts come from different moments, and no part is more than all. */
export function getPercentage(part: number, whole: number, round = Math.round): number {
  return whole > 0 ? Math.min(100, round((part / whole) * 100)) : 0;
}
