/*
 * Checks which image address a picture gets, which initials replace a missing one, and where the
 * level badge sits.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import type { User } from '../../core/records/user';
import { getUserPic } from './getUserPic';

afterEach(() => vi.restoreAllMocks());

const service = '/media/image/upload';
const avatar = { icon: { url: `${service}/a.jpg` }, thumb: { url: `${service}/c_crop,x_1/b.jpg` } };

// The multiplier scales the requested pixels, and 0.5 counts as 1. At 25 px the thumb replaces the
// icon, and its cropped address stays untouched; forcing adds a resize after the crop, without the
// focus on faces.
test.each<[Parameters<typeof getUserPic>[1], boolean, number, string]>([
  [24, false, 1, 'c_fill,w_24,h_24,g_faces/a.jpg'],
  [24, false, 0.5, 'c_fill,w_24,h_24,g_faces/a.jpg'],
  [24, false, 2, 'c_fill,w_48,h_48,g_faces/a.jpg'],
  [25, false, 1, 'c_crop,x_1/b.jpg'],
  [24, true, 1, 'c_crop,x_1/c_fill,w_24,h_24/b.jpg'],
])('a picture of %i px, forced: %s, %d times as fine, comes from %s', (size, force, multiplier, address) => {
  const picture = getUserPic({ id: 'ada', avatar } as User, size, force, multiplier);
  expect(picture.getAttribute('src')).toBe(`${service}/${address}`);
});

// Spaces are trimmed and letter case is kept, so " ada" gives "a". The source's name steps in
// before "?".
test.each<[User | null, string]>([
  [{ id: '1', profile: { firstName: ' ada', lastName: 'Berg' } }, 'aB'],
  [{ id: '', source: { name: 'Demo' } } as User, 'D'],
  [{ id: '1' }, '?'],
  [null, '?'],
])('%j without a picture shows "%s"', (user, initials) => {
  expect(getUserPic(user, 40).textContent).toBe(initials);
});

test('a user’s level stands on the edge of the picture', () => {
  // The badge depends on a feature flag, so the flag is switched on here; afterEach restores it.
  vi.spyOn(featureFlags, 'has').mockReturnValue(true);
  const badge = (size: number) =>
    getUserPic({ id: '1', achievementsLevel: { level: 3 } } as User, size).querySelector<HTMLElement>(
      '.level-badge',
    );
  expect(badge(24)?.textContent).toBe('3');
  const place = (size: number) => [
    badge(size)?.style.width,
    badge(size)?.style.left,
    badge(size)?.style.bottom,
  ];
  // For 32 px: the badge is floor(sqrt(64)) + 9 = 17 wide, left is 32 - 15 = 17, and bottom is -(5
  // - 3) = -2.
  expect([24, 32, 128].map(place)).toEqual([
    ['15px', '19px', '4px'],
    ['17px', '17px', '-2px'],
    ['25px', '113px', '8px'],
  ]);
});
