/*
 * Checks how addresses are read, on the host of the configured player, on the custom domain and
 * elsewhere, and that canPlay agrees with what was read.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { MovingImage } from './MovingImage';

afterEach(() => {
  vi.restoreAllMocks();
  MovingImage.customDomain = undefined;
});

// In the second case parseUrl also returns a videoId of undefined, which toEqual ignores. An empty
// videoId, as in the fourth, still counts as playable.
test.each([
  ['https://play.example/?video-id=7&player-id=p', { videoId: '7', playerId: 'p' }],
  ['https://play.example/?player-id=p', { playerId: 'p' }],
  ['https://videos.kesmo.example/films/7?a=1#t=3', { videoId: '7?a=1' }],
  ['https://videos.kesmo.example/films/', { videoId: '' }],
  ['https://elsewhere.example/7', {}],
  ['films/7', {}],
])('what %s says of a video of the platform', (address, expected) => {
  const { system } = appEnvironment;
  vi.spyOn(appEnvironment, 'system', 'get').mockReturnValue({
    ...system,
    webURLs: { videoPlayer: 'https://play.example/embed' },
  });
  MovingImage.customDomain = 'videos.kesmo.example';
  expect(MovingImage.parseUrl(address)).toEqual(expected);
  expect(MovingImage.canPlay(address)).toBe('videoId' in expected);
});
