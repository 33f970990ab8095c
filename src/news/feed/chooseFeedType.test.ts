/*
 * Checks the order in which a feed type is chosen, one row per case, with the stored preference
 * replaced by a spy.
 */
import { expect, test, vi } from 'vitest';
import type { FeedType } from '../../core/records/menu';
import { authMgr } from '../../core/session/authMgr';
import { chooseFeedType } from './chooseFeedType';

// In the last row 'dashboard' is preferred but not offered, so no wish fits and the first offered
// type, 'posts', is taken.
test.each<[offered: FeedType[] | undefined, present?: FeedType, preferred?: FeedType, chosen?: FeedType]>([
  [undefined, undefined, undefined, 'dashboard'],
  [['posts', 'dashboard'], undefined, undefined, 'dashboard'],
  [['posts', 'dashboard'], undefined, 'posts', 'posts'],
  [['posts', 'dashboard'], 'dashboard', 'posts', 'dashboard'],
  [['dashboard'], 'posts', 'posts', 'dashboard'],
  [['posts'], undefined, 'dashboard', 'posts'],
])(
  'of %j, with %s on screen and %s preferred, the page shows %s',
  (feedTypes, present, preferred, chosen) => {
    vi.spyOn(authMgr, 'getFeedTypePreference').mockReturnValue(preferred);
    expect(chooseFeedType({ id: 'news', feedTypes }, present)).toBe(chosen);
  },
);
