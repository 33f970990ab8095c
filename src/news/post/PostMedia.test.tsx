/*
 * Checks which picture, video or empty box a post's media become, mostly by reading the address of
 * the rendered image. The picture helper builds a record in which the file name of a size is its
 * key, so an expected address tells both the size that was chosen and the transformation that was
 * asked for. The show helper renders a fresh post each time and hands back its container.
 */
import { render, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import type { MediaImage } from '../../core/records/media';
import type { PostContent } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { PostMedia, type PostMediaProps } from './PostMedia';
import { PostModel } from './PostModel';

// The phone flags are global, so a case that sets them would otherwise change the tests after it.
afterEach(() => {
  vel.mobile = vel.compact = false;
});

const folder = 'https://kesmo.example/media/image/upload/';

/** A picture that has every stored size, each with a file of its own. */
const picture = (width: number, height: number, ...more: string[]): MediaImage =>
  Object.fromEntries(
    ['compact', 'compact_first', 'wide', 'wide_first', ...more].map((name) => [
      name,
      { url: `${folder}${name}.jpg`, width, height },
    ]),
  );

function show(text: PostContent, props: Partial<PostMediaProps> = {}): Element {
  const post = new PostModel({ id: 'p1', contents: { en_US: text } });
  return render(<PostMedia post={post} {...props} />).container;
}
/**
 * Gives undefined when no image was rendered, which the video test relies on.
 */
const addressOf = (shown: Element) => shown.querySelector('img')?.src.replace(folder, '');

// The expected heights follow from 1600 by 900: a width of 1000 gives 562.5, so 563, and 500 gives
// 281.25, so 281.
test.each([
  [{}, false, 'c_limit,w_178,h_100,b_ffffff/wide.jpg'],
  [{ useBigMedia: true }, false, 'c_limit,w_1000,h_563,b_ffffff/wide_first.jpg'],
  [{ isDetail: true }, false, 'c_limit,w_1000,h_563,b_ffffff/wide_first.jpg'],
  [{}, true, 'c_limit,w_142,h_80,b_ffffff/compact.jpg'],
  [{ useBigMedia: true }, true, 'c_limit,w_500,h_281,b_ffffff/compact_first.jpg'],
])('a picture is asked for in the size of its place: %o, on a phone: %s', (props, isPhone, address) => {
  vel.mobile = vel.compact = isPhone;
  expect(addressOf(show({ image: picture(1600, 900) }, props))).toBe(address);
});

test('what an editor cut out is shown in every place', () => {
  const image = picture(1600, 900, 'crop');
  for (const props of [{}, { useBigMedia: true }, { isDetail: true }])
    expect(addressOf(show({ image }, props))).toMatch(/\/crop\.jpg$/);
});

// At a height of 100 this picture would be about 56 wide, so the blurred copy fills the rest of
// the 178 by 100 box.
test('a high picture stands before a blurred copy of itself, on white unless the branch wants none', () => {
  const image = picture(900, 1600);
  expect(addressOf(show({ image }))).toBe('c_blurpad,w_178,h_100,b_ffffff/wide.jpg');
  // Answers true for whichever flag is asked about, until it is restored below.
  const has = vi.spyOn(featureFlags, 'has').mockReturnValue(true);
  expect(addressOf(show({ image }))).toBe('c_blurpad,w_178,h_100/wide.jpg');
  has.mockRestore();
});

// The height is held to 768, and 768 × 900 / 1600 gives the width of 432. Without width and height
// the address stays as it was stored.
test.each([
  ['as it was stored', picture(900, 1600, 'original'), 'c_limit,w_432,h_768/original.jpg'],
  ['in the chosen size if there is no other', picture(900, 1600), 'c_limit,w_432,h_768/wide_first.jpg'],
  ['whole if its size is not known', { ...picture(900, 1600), original: { url: 'a.jpg' } }, 'a.jpg'],
])('the photo viewer gets a picture %s', (_, image, address) => {
  const preview = show({ image }, { isDetail: true }).querySelector('img')?.dataset.previewSrc;
  expect(preview?.replace(folder, '')).toBe(address);
});

// The box follows the picture, 2000 / 400 = 5, but keeps 16 / 9 when renderDummyIfEmpty is set.
test('a flat picture gets a flat box, except where every post has the same', () => {
  const ratio = (props: Partial<PostMediaProps>) => {
    const box = show({ image: picture(2000, 400) }, { useBigMedia: true, ...props }).querySelector('figure');
    return Number.parseFloat(box?.style.aspectRatio ?? '');
  };
  expect([ratio({}), ratio({ renderDummyIfEmpty: true })]).toEqual([5, expect.closeTo(16 / 9)]);
});

test('a video takes the place of the picture, and an empty box that of nothing where one is wanted', async () => {
  const shown = show({ image: picture(1600, 900), video: { url: 'https://kesmo.example/a.mp4' } });
  // The code that plays videos comes only now.
  await waitFor(() => expect(shown.querySelector('.news-feed-post-video .play')).not.toBeNull(), {
    timeout: 20_000,
  });
  expect(addressOf(shown)).toBeUndefined();
  expect(show({}).children).toHaveLength(0);
  expect(show({}, { renderDummyIfEmpty: true }).querySelector('.news-feed-post-media-dummy')).not.toBeNull();
});
