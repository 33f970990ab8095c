/*
 * Checks how pictures are measured, how stored markup is cleaned and given placeholders, and how
 * the placeholders give way to the real images. Window width, pixel ratio and Image are stubbed
 * and reset around each test. The sizes that loadImages remembers by address are not reset, so
 * what one test loads is known to those after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { extendSanitizationRules } from '../../core/dom/sanitize';
import { vel } from '../../core/root/vel';
import { getArticleImageSize } from './articleImageSize';
import { getImageTransformationData } from './imageAddresses';
import { loadImages } from './loadImages';
import { optimizeImages } from './optimizeImages';
import { getArticleImagePreloadSizes, getPreloadSizes } from './preloadSizes';

const show = (markup: string) => {
  const box = document.createElement('div');
  box.innerHTML = markup;
  return box;
};

/** Images that load at once, or fail, by their addresses. */
class LoadingImage {
  naturalWidth = 0;
  naturalHeight = 0;
  onload?: () => void;
  onerror?: () => void;
  private address = '';
  get src() {
    return this.address;
  }
  /**
   * The handlers run inside the assignment, so preloadImg has to set them before src, and a test
   * can look at the result right after loadImages returns.
   */
  set src(address: string) {
    this.address = address;
    if (address.includes('broken')) {
      this.onerror?.();
    } else {
      // The size has to be there before onload runs, because the callback takes a naturalWidth of
      // 0 for a failure.
      Object.assign(this, { naturalWidth: 800, naturalHeight: 400 });
      this.onload?.();
    }
  }
}

function resizeWindow(innerWidth: number): void {
  vi.stubGlobal('innerWidth', innerWidth);
  window.dispatchEvent(new Event('resize'));
}

beforeEach(() => resizeWindow(1280));
afterEach(() => {
  vi.unstubAllGlobals();
  vel.mobile = false;
});

type Place = Parameters<typeof getArticleImageSize>;

// The flags after the content kind are single view, first entry, mobile and compact. Expected
// heights are 9/16 of the width, rounded: 500 gives 281.25 and so 281.
test.each<[innerWidth: number, place: Place, size: number[]]>([
  [600, ['articles', true, false, true, false], [800, 450]],
  [450, ['articles', true, false, true, false], [500, 281]],
  [700, ['pictures', false, false, true, false], [400, 225]],
  [360, ['updates', false, false, true, true], [101, 57]],
  [361, ['articles', false, false, true, true], [142, 80]],
  [1280, ['articles'], [178, 100]],
])('in a window of %i pixels, images of %j are %j', (innerWidth, place, size) => {
  resizeWindow(innerWidth);
  vel.mobile = innerWidth < 1000;
  expect(Object.values(getArticleImageSize(...place))).toEqual(size);
});

test('asks in advance for every size that will be shown', () => {
  expect(getPreloadSizes()).toEqual([10, 1000, 2000]);
  // A new size is followed by its double, made from the rounded height: 563 becomes 1126. A pair
  // already listed isn't repeated, so 400 x 225 stands last without its double, 800 x 450.
  expect(getArticleImagePreloadSizes('pictures')).toEqual([
    ...[10, 1000, 2000, [500, 281], [1000, 562], [800, 450], [1600, 900]],
    ...[
      [1000, 563],
      [2000, 1126],
      [400, 225],
    ],
  ]);
});

test('reads the transformation in an address', () => {
  const address = 'https://a.example/media/image/upload/c_crop,x_10,y_20/c_fill,w_48/photo.jpg';
  expect(getImageTransformationData(address)).toEqual({ c: 'crop', x: '10', y: '20' });
  // The file is the last segment and is dropped, though c_photo.jpg would pass for a setting. An
  // address without settings gives an empty object, not undefined.
  expect(getImageTransformationData('/media/image/upload/c_photo.jpg')).toEqual({});
});

test('cleans stored content and keeps what editors write', () => {
  extendSanitizationRules({ elements: ['shift-plan'], attributes: ['plan-id'] });
  const kept =
    '<h1 id="a">One</h1><p style="text-align: center;"><s>Old</s> <sub>2</sub></p>' +
    '<table><thead><tr><th>Day</th></tr></thead></table>' +
    '<shift-plan plan-id="7"></shift-plan>' +
    '<div data-widget-src="internal://x" data-widget-conf-title="Hi"></div>' +
    '<iframe src="https://player.example/1" sandbox="allow-scripts" allowfullscreen=""></iframe>' +
    '<a href="corvane://content/1" target="_blank" rel="noopener">Link</a>';
  const refused = '<script>alert(1)</script><a onclick="alert(1)" href="javascript:alert(1)"></a>';
  expect(optimizeImages(kept + refused)).toBe(`${kept}<a></a>`);
});

test('begins with placeholders where the service can make them', () => {
  const box = show(
    optimizeImages(
      '<img src="/media/image/upload/a.jpg" data-original-width="3000" data-original-height="1500">' +
        '<img src="https://elsewhere.example/b.jpg" onerror="alert(1)">',
    ),
  );
  const [own, foreign] = box.querySelectorAll('img');
  expect(own.getAttribute('src')).toBe('/media/image/upload/c_limit,w_10,h_10/a.jpg');
  expect(own.dataset.originalSrc).toBe('/media/image/upload/c_limit,w_1000,h_1000/a.jpg');
  // 3000 x 1500 fitted into a width of 1280 gives a height of 640.
  expect([own.dataset.previewWidth, own.dataset.previewHeight]).toEqual(['1280', '640']);
  // An image that the service can't transform keeps its address and doesn't get the optimized
  // class, so loadImages passes it by.
  expect([...foreign.attributes].map(({ name, value }) => `${name}=${value}`).sort()).toEqual([
    'role=button',
    'src=https://elsewhere.example/b.jpg',
    'tabindex=0',
  ]);
});

test('loads what fits the screen; a broken image keeps its size and says what it shows', () => {
  vi.stubGlobal('Image', LoadingImage);
  const box = show(
    '<img class="optimized loading" data-original-src="/a.jpg" title="Hall">' +
      '<img class="optimized loading" data-original-src="/broken.jpg" width="300" height="200" alt="Plan">' +
      '<div data-widget-src="x"><img class="optimized loading" data-original-src="/c.jpg"></div>',
  );
  loadImages(box);
  const [loaded, broken, inWidget] = box.querySelectorAll('img');
  expect([loaded.getAttribute('src'), loaded.alt, loaded.width, loaded.height]).toEqual([
    '/a.jpg',
    'Hall',
    800,
    400,
  ]);
  // The failed load leaves naturalWidth at 0, so no size is remembered or set and the stored 300 x
  // 200 remain; the loading class is removed all the same.
  expect([broken.alt, broken.width, broken.height, broken.className]).toEqual([
    'Plan',
    300,
    200,
    'optimized',
  ]);
  expect(inWidget.className).toBe('optimized loading');
  loadImages(box, true);
  expect(inWidget.className).toBe('optimized');

  const narrow = show(
    '<img class="optimized" src="/a.jpg" width="90px"><img class="optimized" src="/a.jpg" width="50%">',
  );
  // By now /a.jpg is known as 800 x 400, so a width of 90 gives 90 * 400 / 800 = 45. A width in
  // percent is left alone, and no height is added.
  loadImages(narrow);
  const sizes = [...narrow.children].map((image) => [
    image.getAttribute('width'),
    image.getAttribute('height'),
  ]);
  expect(sizes).toEqual([
    ['90', '45'],
    ['50%', null],
  ]);

  // This class calls no handler, so the image can be finished only with the size remembered for
  // /a.jpg above.
  vi.stubGlobal('Image', class NeverLoads {});
  const again = show('<img class="optimized loading" data-original-src="/a.jpg">');
  loadImages(again);
  expect([again.querySelector('img')?.className, again.querySelector('img')?.width]).toEqual([
    'optimized',
    800,
  ]);
});

test('fine screens get twice the pixels, as far as the image has them', () => {
  vi.stubGlobal('Image', LoadingImage);
  vi.stubGlobal('devicePixelRatio', 3);
  const sizeIn = (innerWidth: number) => {
    resizeWindow(innerWidth);
    const box = show('<img class="optimized" src="/a.jpg">');
    loadImages(box);
    return box.querySelector('img')?.width;
  };
  // The factor stops at 2 despite the ratio of 3, so 300 gives 600. 500 would give 1000, but the
  // image has just 800.
  expect([sizeIn(300), sizeIn(500)]).toEqual([600, 800]);
});
