/*
 * Checks which figures a post gets for its permissions, and how percentages are rounded and
 * limited. Both tables call the functions directly, with the fixtures below as input.
 */
import { expect, test } from 'vitest';
import type { Post } from '../../core/records/post';
import { getPercentage, getStatistics } from './statistics';

const stats = { registeredVisits: 40, registeredVisitors: 20, shareAttempts: 3 };
/**
 * Likes and their total travel with the post, while views, viewers and shares come from the stats.
 */
const likes = { total: 5, isLiked: false };
const liking = { likingAllowed: true, likingEnabled: true, likes };
const sharing = { sharingAllowed: true, sharingEnabled: true };

test.each<[string, Partial<Post>, Record<string, number>]>([
  ['a post to like', liking, { likes: 5 }],
  ['likes that were switched off', { ...liking, likingEnabled: false }, {}],
  [
    'a post that nobody has confirmed',
    { acknowledgingAllowed: true, acknowledgingEnabled: true },
    { acknowledges: 0 },
  ],
  ['a post to share, without an address', sharing, {}],
  ['a post to share', { ...sharing, sharingURLs: { default: 'https://a.example' } }, { shares: 3 }],
])('%s has the figures for it beside its views', (_, post, expected) => {
  // Each row adds only its own permissions, so views and viewers, which need none, are expected
  // every time.
  const shown = getStatistics({ post: { id: 'p', ...post }, stats });
  const figures = Object.fromEntries(shown.map(({ key, total }) => [key, total]));
  expect(figures).toEqual({ views: 40, viewers: 20, ...expected });
});

// 7 of 30 is 23.3 and rounds up to 24; 5 of 1 would be 500 and is cut to 100; a whole of 0 gives 0
// without dividing.
test.each([
  [5, 20, Math.round, 25],
  [7, 30, Math.ceil, 24],
  [5, 1, Math.round, 100],
  [5, 0, Math.ceil, 0],
])('%i of %i', (part, whole, round, percentage) => {
  expect(getPercentage(part, whole, round)).toBe(percentage);
});
